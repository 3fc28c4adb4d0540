import { createAnimation, type Animation, type TransitionOptions } from '@ionic/core/components';

const [HERE, ASIDE, BEHIND] = ['translateX(0)', 'translateX(100%)', 'translateX(-30%)'];

/**
 * Slides a page as a whole over the one it follows. The toolkit's own way moves only what is inside, and so
 * leaves an empty page for a moment, as each of ours has its background.
 */
export function slidePage(_: HTMLElement, options: TransitionOptions): Animation {
  const { enteringEl, leavingEl, direction, duration = 400 } = options;
  const isBack = direction === 'back';
  const move = (page: HTMLElement, from: string, to: string) =>
    createAnimation()
      .addElement(page)
      .fill('both')
      .fromTo('transform', from, to)
      .afterClearStyles(['transform']);

  const both = createAnimation()
    .duration(duration)
    .easing('cubic-bezier(0.32, 0.72, 0, 1)')
    .addAnimation(move(enteringEl, isBack ? BEHIND : ASIDE, HERE).beforeRemoveClass('ion-page-invisible'));
  return leavingEl ? both.addAnimation(move(leavingEl, HERE, isBack ? ASIDE : BEHIND)) : both;
}
