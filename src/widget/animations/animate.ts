import type { Sides, WidgetAnimation } from '../core/widget-props';
import { KEYFRAMES } from './keyframes';

const NOWHERE: Sides = { top: 0, right: 0, bottom: 0, left: 0 };

export const NO_ANIMATION: WidgetAnimation = {
  appearance: 'none',
  appearanceDuration: 0,
  appearanceDelay: 0,
  disappearance: 'none',
  disappearanceDuration: 0,
  disappearanceDelay: 0,
};

/** Shows a node or takes it away; resolves when the movement is over, or cut short by the signal. */
export async function animate(
  node: HTMLElement,
  animation: WidgetAnimation,
  mode: 'show' | 'close',
  signal: AbortSignal,
  distance = NOWHERE,
): Promise<void> {
  const isShow = mode === 'show';
  // What was under way in the other direction ends here.
  node.getAnimations().forEach((running) => running.cancel());
  if (isShow) {
    node.style.display = 'block';
  }
  const movement = KEYFRAMES[isShow ? animation.appearance : animation.disappearance]?.(distance);
  const keyframes = movement && (isShow ? movement.show : (movement.close ?? backwards(movement.show)));
  const running =
    keyframes &&
    node.animate(
      keyframes.map((stop) => ({ easing: isShow ? 'ease-out' : 'ease-in', ...stop })),
      {
        duration: isShow ? animation.appearanceDuration : animation.disappearanceDuration,
        delay: isShow ? animation.appearanceDelay : animation.disappearanceDelay,
        fill: 'both',
      },
    );
  const stop = () => running?.cancel();
  signal.addEventListener('abort', stop);
  try {
    await running?.finished;
    node.style.display = isShow ? 'block' : 'none';
  } catch {
    // Cut short: whoever did it decides what becomes of the node.
  }
  signal.removeEventListener('abort', stop);
  stop();
}

function backwards(stops: Keyframe[]): Keyframe[] {
  return stops
    .map((stop) => ({ ...stop, ...(stop.offset != null && { offset: 1 - stop.offset }) }))
    .reverse();
}
