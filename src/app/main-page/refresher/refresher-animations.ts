const CENTRED = 'translateX(-50%)';

/** How far the control follows a pull, as a part of the finger's way. */
const FOLLOWS = 1 / 2.5;

/** The control's movements; those that end by themselves say when. */
export const RefresherAnimations = {
  pulling(control: HTMLElement, threshold: number, distance: number): void {
    const part = Math.min(distance / threshold, 1) ** 3;
    const down = distance * FOLLOWS;
    control.style.opacity = String(part);
    control.style.transform = down ? `${CENTRED} translateY(${down}px) rotate(${360 * part}deg)` : '';
  },

  refreshing(control: HTMLElement, threshold: number): void {
    control.style.transition = 'transform 0.2s';
    control.style.transform = `${CENTRED} translateY(${threshold * FOLLOWS}px)`;
  },

  async aborting(control: HTMLElement): Promise<void> {
    if (control.style.transform) {
      control.style.transition = 'transform 0.3s, opacity 0.15s';
      control.style.transform = CENTRED;
      control.style.opacity = '0';
      await transitionEnd(control);
    }
  },

  async restoring(control: HTMLElement): Promise<void> {
    control.style.transition = 'transform 0.3s';
    control.style.transform += ' scale(0.01)';
    await transitionEnd(control);
  },
};

/** A page that is left or hidden meanwhile gets no `transitionend`, so the time counts as well. */
async function transitionEnd(control: HTMLElement): Promise<void> {
  await new Promise<void>((resolve) => {
    control.addEventListener('transitionend', () => resolve(), { once: true });
    setTimeout(resolve, 320);
  });
  control.style.transition = '';
}
