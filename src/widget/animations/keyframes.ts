/*
 * Turns the name of an appearance or disappearance into keyframes for the browser's own
 * animations. `animate` looks the name up and calls the entry with the distances of the moment; a
 * name without an entry gives no movement, and the node is merely shown or hidden. The small
 * builders below the table make the stops that several entries share.
 */
import type { Sides } from '../core/widget-props';

/** A kind's way in and, when it isn't the way in played backwards, its way out. */
interface Movement {
  show: Keyframe[];
  close?: Keyframe[];
}

/** `distance` carries the moving thing out of the window through each side. */
export const KEYFRAMES: Readonly<Record<string, (distance: Sides) => Movement>> = {
  bounce: () => bounce('scale(0)', 'scale(0.9)', 'scale(1)'),
  bounceUp: ({ bottom }) => bounceFrom('Y', bottom),
  bounceDown: ({ top }) => bounceFrom('Y', -top),
  bounceLeft: ({ left }) => bounceFrom('X', -left),
  bounceRight: ({ right }) => bounceFrom('X', right),
  fade: () => ({ show: [{ opacity: 0 }, { opacity: 1 }] }),
  fadeUp: ({ bottom }) => fade(`translateY(${bottom}px)`, 'translateY(0)'),
  // A top of 300 starts the node at translateY(-300px), above its resting place, and it moves down
  // from there.
  fadeDown: ({ top }) => fade(`translateY(${-top}px)`, 'translateY(0)'),
  fadeLeft: ({ left }) => fade(`translateX(${-left}px)`, 'translateX(0)'),
  fadeRight: ({ right }) => fade(`translateX(${right}px)`, 'translateX(0)'),
  flipX: () => fade('perspective(400px) rotateY(-120deg)', 'perspective(400px) rotateY(0)'),
  flipY: () => fade('perspective(400px) rotateX(-120deg)', 'perspective(400px) rotateX(0)'),
  rotate: () => turn(-180),
  rotateDownLeft: () => turn(-90, 'bottom left'),
  rotateDownRight: () => turn(90, 'bottom right'),
  rotateUpLeft: () => turn(90, 'top left'),
  rotateUpRight: () => turn(-90, 'top right'),
  zoom: () => ({ show: [{ transform: 'scale(0)' }, { transform: 'scale(1)' }] }),
};

function fade(far: string, rest: string): Movement {
  return {
    show: [
      { transform: far, opacity: 0 },
      { transform: rest, opacity: 1 },
    ],
  };
}

/**
 * With a `far` of 200 it starts at 200px, reaches 0 at half time, swings back to 20px and settles
 * at 0.
 */
function bounceFrom(axis: 'X' | 'Y', far: number): Movement {
  const at = (shift: number) => `translate${axis}(${shift}px)`;
  return bounce(at(far), at(far * 0.1), at(0));
}

/**
 * Played backwards, the offsets are mirrored, so 0.75 becomes 0.25. The easing of a stop wins over
 * the default that `animate` gives.
 */
function bounce(far: string, near: string, rest: string): Movement {
  const stops: Keyframe[] = [
    { offset: 0, transform: far, easing: 'ease-in', opacity: 0 },
    { offset: 0.5, transform: rest, easing: 'ease-out', opacity: 1 },
    { offset: 0.75, transform: near, easing: 'ease-in', opacity: 1 },
    { offset: 1, transform: rest, easing: 'ease-out', opacity: 1 },
  ];
  return { show: stops };
}

/** Goes on turning the same way as it leaves. */
function turn(degrees: number, transformOrigin = 'center'): Movement {
  const at = (angle: number, opacity: number) => ({
    transform: `rotate(${angle}deg)`,
    transformOrigin,
    opacity,
  });
  // From -180 it turns to 0 on the way in and on to 180 on the way out; backwards it would return
  // to -180.
  return { show: [at(degrees, 0), at(0, 1)], close: [at(0, 1), at(-degrees, 0)] };
}
