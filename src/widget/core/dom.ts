import { UNIQ_ID } from './constants';

/** A new node; every class gets the engine's prefix. */
export function make<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  classes = '',
  ...children: (Node | string | undefined)[]
): HTMLElementTagNameMap[Tag] {
  const node = document.createElement(tag);
  node.className = classes && classes.replace(/\S+/g, (name) => `${UNIQ_ID}-${name}`);
  node.append(...children.filter((child) => child !== undefined));
  return node;
}

/** The class of a glyph; settings name it "zentor-…". */
export function iconClass(name: string): string {
  return name.replace('zentor', `${UNIQ_ID}-icon`);
}

export function px(...lengths: number[]): string {
  return lengths.map((length) => `${length}px`).join(' ');
}

export function cssUrl(address: string): string {
  return `url(${JSON.stringify(address)})`;
}

/** Runs something later, unless the signal ends it before. */
export function later(ms: number, signal: AbortSignal, run: () => void): void {
  const timer = setTimeout(run, ms);
  signal.addEventListener('abort', () => clearTimeout(timer));
}

/** Turns an element, and leaves `transform` to animations where the browser knows more than that. */
export function turned(degrees: number): Partial<CSSStyleDeclaration> {
  return 'rotate' in document.body.style
    ? { rotate: `${degrees}deg` }
    : { transform: `rotate(${degrees}deg)` };
}
