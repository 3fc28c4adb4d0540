/**
 * While a dialog fades, the toolkit lets taps through: the second of a double tap would press what lies beneath.
 * Nor does it press the dialog's button again.
 */
export function holdTaps(overlay: HTMLElement): void {
  const hold = () => {
    overlay.style.pointerEvents = 'auto';
    for (const part of overlay.children) {
      part.toggleAttribute('inert', true);
    }
  };
  overlay.addEventListener('willDismiss', hold, { once: true });
}
