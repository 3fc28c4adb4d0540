/** Hides a sheet once the next one stands in its place, so that a chain of sheets looks like one. */
export function stepBehind(sheet: HTMLIonModalElement): void {
  sheet.classList.add('before-next-sheet');
  document.addEventListener('ionModalDidPresent', function hide({ target }) {
    // The sheet itself may still have been rising.
    if (target !== sheet) {
      document.removeEventListener('ionModalDidPresent', hide);
      sheet.classList.replace('before-next-sheet', 'behind-next-sheet');
      sheet.animated = false;
    }
  });
}
