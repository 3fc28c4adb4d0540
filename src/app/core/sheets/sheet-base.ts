import { Directive } from '@angular/core';
import { ReplaySubject } from 'rxjs';

/** What every screen that opens as a sheet has; `Answer` is what it may be closed with. */
@Directive()
export abstract class SheetBase<Answer = void> {
  /** This sheet; the toolkit sets it. */
  modal!: HTMLIonModalElement;

  /** For `appModalSwipeToClose`, which measures the sheet when it is about to appear, or later with its content. */
  protected readonly viewWillEnterEvent$ = new ReplaySubject<void>(1);

  ionViewWillEnter(): void {
    this.viewWillEnterEvent$.next();
  }

  async dismiss(answer?: Answer): Promise<void> {
    await this.modal.dismiss(answer);
  }
}
