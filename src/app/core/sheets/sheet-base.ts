import { Directive } from '@angular/core';
import { Subject } from 'rxjs';

/** What every screen that opens as a sheet has; `Answer` is what it may be closed with. */
@Directive()
export abstract class SheetBase<Answer = void> {
  /** This sheet; the toolkit sets it. */
  modal!: HTMLIonModalElement;

  /** For `appModalSwipeToClose`, which measures the sheet when it is about to appear. */
  protected readonly viewWillEnterEvent$ = new Subject<void>();

  ionViewWillEnter(): void {
    this.viewWillEnterEvent$.next();
  }

  async dismiss(answer?: Answer): Promise<void> {
    await this.modal.dismiss(answer);
  }
}
