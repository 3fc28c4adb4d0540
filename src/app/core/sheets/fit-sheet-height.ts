/** The highest a fitted sheet may be, in percent of the screen. */
const MAX_HEIGHT = 90;

/** Makes a sheet as high as its content, so far as the screen allows. */
export function fitSheetHeight(sheet: HTMLIonModalElement, content: HTMLElement): void {
  const around = [...sheet.querySelectorAll<HTMLElement>('ion-header, ion-footer')];
  const room = (sheet.offsetHeight * MAX_HEIGHT) / 100 - sum(around);
  const height = sum([...content.children] as HTMLElement[]);
  const fits = height <= room;
  sheet.style.setProperty('--height', fits ? 'auto' : `${MAX_HEIGHT}%`);
  sheet.style.setProperty('--max-height', `${MAX_HEIGHT}%`);
  content.style.minHeight = fits ? `${height}px` : '';
}

function sum(elements: HTMLElement[]): number {
  return elements.reduce((height, element) => height + element.offsetHeight, 0);
}
