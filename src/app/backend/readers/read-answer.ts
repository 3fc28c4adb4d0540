import { flatten, safeParse } from 'valibot';
import { appStart } from './app-start';
import { mainMenu, mainPage } from './main-page';
import type { Shape } from './shapes';

/**
 * How the answer of each endpoint is read. What a start needs is at hand, the rest loads beside the first
 * request of its subject. An endpoint that isn't here answers nothing that could break a screen.
 */
const READERS: Partial<Record<string, () => Shape<object> | Promise<Shape<object>>>> = {
  'app-start': () => appStart,
  'main-menu': () => mainMenu,
  'main-page': () => mainPage,
};

export type AnswerReader = <T>(answer: T) => T | undefined;

/** What gives an endpoint's answers the shape that their record type promises, or nothing when they can't have it. */
export async function answerReader(path: string): Promise<AnswerReader> {
  try {
    const shape = await READERS[path]?.();
    return shape ? <T>(answer: T) => read(path, shape, answer) : (answer) => answer;
  } catch (error) {
    console.error(`[Backend] the reader of "${path}" isn't available`, error);
    return () => undefined;
  }
}

function read<T>(path: string, shape: Shape<object>, answer: T): T | undefined {
  const { success, output, issues } = safeParse(shape, answer);
  if (!success) {
    console.warn(`[Backend] can't use the answer of "${path}"`, flatten(issues));
  }
  return success ? (output as T) : undefined;
}
