import { dirname, relative, resolve, sep } from 'node:path';

/** What every screen stands on. These rooms may use each other, and nothing above them. */
const FOUNDATION = ['core', 'platform', 'backend'];

const source = resolve(import.meta.dirname, '../src');

/** "core" for src/app/core/…, "widget" for src/widget/…, "editions" for src/editions/…; "" for the app's own files. */
function roomOf(path) {
  const [top, room, ...rest] = relative(source, path).split(sep);
  return top === 'app' ? (rest.length > 0 ? room : '') : top;
}

/** Keeps imports pointing one way: screens use the foundation, and the widget bundle stands alone. */
export const roomDirection = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      upwards:
        '"{{from}}" must not import from "{{to}}": screens use core, platform and backend, never the reverse.',
      widget: 'src/widget is a bundle of its own: it shares nothing with the app.',
    },
  },
  create(context) {
    const from = roomOf(context.filename);

    const check = (node) => {
      const target = node.source?.value;
      if (typeof target !== 'string' || !target.startsWith('.')) {
        return;
      }
      const to = roomOf(resolve(dirname(context.filename), target));
      if ((from === 'widget') !== (to === 'widget')) {
        context.report({ node, messageId: 'widget' });
      } else if (FOUNDATION.includes(from) && ![...FOUNDATION, 'editions', 'testing'].includes(to)) {
        context.report({ node, messageId: 'upwards', data: { from, to: to || 'app' } });
      }
    };
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportAllDeclaration: check,
      ExportNamedDeclaration: check,
    };
  },
};
