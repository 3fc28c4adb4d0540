import { UNIQ_ID } from './constants';

const holders = new Set<object>();

/** Keeps the host page from scrolling as long as anybody holds it. */
export function setScrollLock(holder: object, isLocked: boolean): void {
  if (isLocked) {
    holders.add(holder);
  } else {
    holders.delete(holder);
  }
  document.body.classList.toggle(`${UNIQ_ID}-widget-no-scroll`, holders.size > 0);
}
