import { inject, Injectable } from '@angular/core';
import { injectLater } from '../inject-later';
import { SHEETS_TABLE, type SheetAnswer, type SheetInputs, type SheetName, type SheetSize } from './sheet';

/** Says whether a sheet may close; the role is "gesture" for a swipe. */
export type SheetGuard = (data?: unknown, role?: string) => Promise<boolean>;

export interface ModalOpenOptions {
  /** What the sheet is known by while it is open, if not by its name: sheets of one id exclude each other. */
  id?: string;
  /** Another height than the sheet's usual one. */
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
  private readonly table = inject(SHEETS_TABLE);

  private sheets: readonly OpenSheet[] = [];
  private isClosedForGood = false;
  private isCanDismissValue = true;
  /** Settled when the sheet on its way up stands still. */
  private rising?: Promise<void>;

  /**
   * Resolves with what the sheet was closed with. A public field of a sheet that is made by a function
   * calling this needs a written type, else the compiler runs in circles.
   */
  async openModal<Name extends SheetName>(
    name: Name,
    inputs?: SheetInputs<Name>,
    options: ModalOpenOptions = {},
  ): Promise<SheetAnswer<Name> | undefined | Refused> {
    const id = options.id ?? name;
    if (this.isClosedForGood || this.getOpenModals().includes(id)) {
      return REFUSED;
    }
    const sheet: OpenSheet = { id };
    this.sheets = [...this.sheets, sheet];
    try {
      return await this.present(sheet, name, inputs, options);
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
    await this.rising;
    for (let top = await toolkit.getTop(); top; top = await toolkit.getTop()) {
      top.canDismiss = true;
      top.animated = false;
      await top.dismiss();
    }
  }

  /** Takes every sheet away and lets no other open in this run. */
  async closeForGood(): Promise<void> {
    this.isClosedForGood = true;
    await this.removeAllModals();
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

  private async present<Name extends SheetName>(
    sheet: OpenSheet,
    name: Name,
    inputs: SheetInputs<Name> | undefined,
    options: ModalOpenOptions,
  ): Promise<SheetAnswer<Name> | undefined> {
    const { label, load, height } = this.table[name]!;
    const [toolkit, component] = await Promise.all([this.toolkit(), load()]);
    const element = await toolkit.create({
      component,
      componentProps: { ...inputs },
      htmlAttributes: { 'aria-label': label },
      breakpoints: [0, 1],
      initialBreakpoint: 1,
      backdropBreakpoint: 0,
      cssClass: options.cssClass ?? height,
      showBackdrop: 'showBackdrop' in options ? !!options.showBackdrop : true,
      backdropDismiss: options.backdropDismiss ?? true,
      canDismiss: options.canDismiss ?? true,
      handle: 'handle' in options ? !!options.handle : true,
    });
    // Two sheets that rise at once take the focus from each other without end, and one that rises over a dialog hides
    // what nobody has read yet.
    for (let before = this.obstacle(); before; before = this.obstacle()) {
      await before;
    }
    // Everything may have been taken away while the screen was loading.
    if (!this.sheets.includes(sheet)) {
      element.remove();
      return undefined;
    }
    sheet.element = element;
    // A double tap on a sheet's button would press whatever slides under the finger next.
    void element.onWillDismiss().then(() => element.firstElementChild?.toggleAttribute('inert', true));
    element.addEventListener('ionModalWillPresent', () => labelHandle(element), { once: true });
    const presented = element.present();
    const stand = () => (this.rising = undefined);
    this.rising = presented.then(stand, stand);
    await presented;
    const { data } = await element.onDidDismiss<SheetAnswer<Name>>();
    return data;
  }

  private obstacle(): Promise<unknown> | undefined {
    const dialog = document.querySelector('ion-alert:not(.overlay-hidden)');
    return dialog
      ? new Promise((resolve) => dialog.addEventListener('ionAlertDidDismiss', resolve, { once: true }))
      : this.rising;
  }
}

/** The toolkit reads it out in English and has no setting for that. */
function labelHandle(sheet: HTMLIonModalElement): void {
  sheet.shadowRoot?.querySelector('.modal-handle')?.setAttribute('aria-label', 'Потяните вниз, чтобы убрать');
}
