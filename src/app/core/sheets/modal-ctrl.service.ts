import { inject, Injectable } from '@angular/core';
import { injectLater } from '../inject-later';
import { SHEET_SCREENS } from './sheet-screens';

/** How high a sheet stands; without one it fills the screen. */
export type SheetSize = 'smallest-height' | 'medium-height' | 'large-height' | 'auto-height';

/** Says whether a sheet may close; the role is "gesture" for a swipe. */
export type SheetGuard = (data?: unknown, role?: string) => Promise<boolean>;

export interface ModalOpenOptions {
  /** The screen's name in the table of sheet screens. */
  component: string;
  cssClass?: SheetSize;
  /** Shown when the field is left out. */
  showBackdrop?: boolean;
  backdropDismiss?: boolean;
  canDismiss?: boolean | SheetGuard;
  /** The grab bar at the top; shown when the field is left out. */
  handle?: boolean;
}

interface OpenSheet {
  id: string;
  element?: HTMLIonModalElement;
}

/** The answer of an opening that didn't happen, because its sheet is open already. */
export type Refused = Record<string, never>;

const REFUSED: Refused = Object.freeze({});

/** Tells a refused opening from a sheet's answer. */
export function isRefused(answer: unknown): answer is Refused {
  return answer === REFUSED;
}

/** Opens screens as bottom sheets, at most one an id, and hands their answers to the openers. */
@Injectable({ providedIn: 'root' })
export class ModalCtrlService {
  private readonly toolkit = injectLater(() =>
    import('@ionic/angular/modal-controller').then((m) => m.ModalController),
  );
  private readonly screens = inject(SHEET_SCREENS);

  private sheets: readonly OpenSheet[] = [];
  private isCanDismissValue = true;
  /** Settled when the sheet opened last stands still. */
  private risen: Promise<void> = Promise.resolve();

  /** Resolves with what the sheet was closed with. */
  async openModal<T = unknown>(
    id: string,
    options: ModalOpenOptions,
    props: object = {},
  ): Promise<T | undefined | Refused> {
    if (!options.component || this.getOpenModals().includes(id)) {
      return REFUSED;
    }
    const sheet: OpenSheet = { id };
    this.sheets = [...this.sheets, sheet];
    try {
      return await this.present<T>(sheet, options, props);
    } finally {
      this.sheets = this.sheets.filter((open) => open !== sheet);
    }
  }

  /** Closes the sheet of the given id, if it is still open; without an id, the topmost one. */
  async closeModal(data?: unknown, id?: string): Promise<void> {
    const sheet = id
      ? this.sheets.find((open) => open.id === id)?.element
      : await (await this.toolkit()).getTop();
    await sheet?.dismiss(data);
  }

  /** Takes every sheet away, guarded ones too; their openers get no answer. */
  async removeAllModals(): Promise<void> {
    this.sheets = [];
    // One after another: taken away together, they leave the page hidden from screen readers.
    const toolkit = await this.toolkit();
    // The toolkit doesn't count a sheet that is only just rising.
    await this.risen;
    for (let top = await toolkit.getTop(); top; top = await toolkit.getTop()) {
      top.canDismiss = true;
      top.animated = false;
      await top.dismiss();
    }
  }

  /** Lets a swipe close the scrolled sheet only while its content is at the top. */
  setScrollCanDismiss(event: Event): void {
    const content = event.target as HTMLElement;
    const sheet = content.closest('ion-modal');
    if (sheet) {
      sheet.canDismiss = content.scrollTop <= 0 || (async (_, role) => role !== 'gesture');
    }
  }

  getIsOpenStatus(): boolean {
    return this.sheets.length > 0;
  }

  /** Ids of the open sheets, in the order they were opened. */
  getOpenModals(): string[] {
    return this.sheets.map((sheet) => sheet.id);
  }

  /** Sets the flag that guarded sheets, such as the payment, ask before they close. */
  setIsCanDismissValue(value: boolean): void {
    this.isCanDismissValue = value;
  }

  getIsCanDismissValue(): boolean {
    return this.isCanDismissValue;
  }

  private async present<T>(
    sheet: OpenSheet,
    options: ModalOpenOptions,
    props: object,
  ): Promise<T | undefined> {
    const load = this.screens[options.component];
    if (!load) {
      throw new Error(`No sheet screen is called ${options.component}`);
    }
    const [toolkit, component] = await Promise.all([this.toolkit(), load()]);
    const element = await toolkit.create({
      component,
      componentProps: { ...props },
      breakpoints: [0, 1],
      initialBreakpoint: 1,
      backdropBreakpoint: 0,
      cssClass: options.cssClass,
      showBackdrop: 'showBackdrop' in options ? !!options.showBackdrop : true,
      backdropDismiss: options.backdropDismiss ?? true,
      canDismiss: options.canDismiss ?? true,
      handle: 'handle' in options ? !!options.handle : true,
    });
    // Two sheets that rise at once take the focus from each other without end.
    await this.risen;
    // Everything may have been taken away while the screen was loading.
    if (!this.sheets.includes(sheet)) {
      element.remove();
      return undefined;
    }
    sheet.element = element;
    const rising = element.present();
    this.risen = rising.catch(() => undefined);
    await rising;
    const { data } = await element.onDidDismiss<T>();
    return data;
  }
}
