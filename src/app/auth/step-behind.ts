/**
 * Hides a sheet as soon as the next one stands before it, so that a chain of sheets looks like one,
 * also when it closes.
 */
export function stepBehind(sheet: HTMLIonModalElement): void {
  sheet.classList.add('before-next-sheet');
  document.addEventListener('ionModalDidPresent', () => sheet.classList.add('behind-next-sheet'), {
    once: true,
  });
}
