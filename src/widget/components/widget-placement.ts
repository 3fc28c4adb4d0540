import type { Sides, WidgetPageStyle } from '../core/widget-props';

export interface Size {
  width: number;
  height: number;
}

export interface Placement {
  left: number;
  top: number;
  scale: number;
  /** How far the page has to go, in its own pixels, to leave the window through each side. */
  distance: Sides;
}

/** Where a page lies in the window: shrunk to fit with its margins, never enlarged. */
export function placeInWindow(
  size: Size,
  { margins, position }: Pick<WidgetPageStyle, 'margins' | 'position'>,
  window: Size,
): Placement {
  const scale = Math.min(
    1,
    window.width / (size.width + margins.left + margins.right),
    window.height / (size.height + margins.top + margins.bottom),
  );
  const width = size.width * scale;
  const height = size.height * scale;
  const left = along(position.horizontal, width, window.width, margins.left * scale, margins.right * scale);
  const top = along(position.vertical, height, window.height, margins.top * scale, margins.bottom * scale);
  return {
    left,
    top,
    scale,
    distance: {
      left: (left + width) / scale,
      right: (window.width - left) / scale,
      top: (top + height) / scale,
      bottom: (window.height - top) / scale,
    },
  };
}

function along(side: string, length: number, room: number, before: number, after: number): number {
  if (side === 'left' || side === 'top') {
    return before;
  }
  const end = room - after - length;
  return side === 'right' || side === 'bottom' ? end : (before + end) / 2;
}

const AIR = 16;

/** How far something has to move to be seen in the part of the window that the keyboard leaves free. */
export function shiftIntoView(
  { top, bottom }: { top: number; bottom: number },
  view: Size & { top: number },
) {
  const up = Math.min(0, view.top + view.height - AIR - bottom);
  return Math.max(up, view.top + AIR - top > 0 ? view.top + AIR - top : up);
}
