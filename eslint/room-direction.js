import { dirname, relative, resolve, sep } from 'node:path';

/**
 * The rooms of src/app from the ground up. A room imports from lower floors only; those that share a
 * floor don't know each other.
 */
const FLOORS = [
  ['backend/types'],
  ['platform'],
  ['core'],
  ['backend'],
  ['ordering'],
  ['navigation'],
  [
    'auth',
    'loyalty',
    'profile',
    'places',
    'shop',
    'cart',
    'checkout',
    'table-order',
    'content',
    'brand-cards',
  ],
  ['main-page'],
  ['shell'],
];

const source = resolve(import.meta.dirname, '../src');

/** "core" for src/app/core/…, "widget" for src/widget/…, "editions" for src/editions/…; "" for the app's own files. */
function roomOf(path) {
  const [top, room, ...rest] = relative(source, path).split(sep);
  if (room === 'backend' && rest[0] === 'types') return 'backend/types'; // All rooms speak of its records.
  return top === 'app' ? (rest.length > 0 ? room : '') : top;
}

const floorOf = (room) => FLOORS.findIndex((rooms) => rooms.includes(room));

/** What rooms of any floor may import: the brands' records, and the test helpers of the whole app. */
const COMMON = ['editions', 'icons', 'testing'];

function mayImport(from, to) {
  if (from === to || from === '' || COMMON.includes(to)) return true;
  const [own, other] = [floorOf(from), floorOf(to)];
  return other >= 0 && other < own;
}

/** Keeps imports pointing one way, so that rooms never run in circles; the widget bundle stands alone. */
export const roomDirection = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      upwards:
        '"{{from}}" must not import from "{{to}}". What both need belongs to a lower room; a handler from above comes by a token that the shell fills.',
      widget: 'src/widget is a bundle of its own: it shares nothing with the app.',
      unknown: 'The room "{{room}}" has no floor yet: give it one in eslint/room-direction.js.',
    },
  },
  create(context) {
    const from = roomOf(context.filename);
    const isRoom = relative(source, context.filename).startsWith(`app${sep}`) && from !== '';
    // A test sets up as much of the app as it needs.
    const isTest = context.filename.endsWith('.spec.ts') || from === 'testing';

    const check = (node) => {
      const target = node.source?.value;
      if (typeof target !== 'string' || !target.startsWith('.')) {
        return;
      }
      const to = roomOf(resolve(dirname(context.filename), target));
      if (isTest && to === 'testing') {
        return;
      }
      if ((from === 'widget') !== (to === 'widget')) {
        context.report({ node, messageId: 'widget' });
      } else if (isRoom && !isTest && !mayImport(from, to)) {
        context.report({ node, messageId: 'upwards', data: { from, to: to || 'app' } });
      }
    };
    return {
      Program(node) {
        if (isRoom && floorOf(from) < 0) {
          context.report({ node, messageId: 'unknown', data: { room: from } });
        }
      },
      ImportDeclaration: check,
      ImportExpression: check,
      ExportAllDeclaration: check,
      ExportNamedDeclaration: check,
    };
  },
};
