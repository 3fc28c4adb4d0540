/*
 * Two header buttons ask the server about the guest's table and turn its answers into dialogs. The
 * bill button fetches the bill for `orderId` and opens it in a sheet. The exit button takes one of
 * two routes, depending on whether there is an order, and both end in `closeTable`, which hands a
 * refusal back as a value so that each route can word it differently.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { ApiService } from '../../backend/api.service';
import type { ApiFailure } from '../../backend/types/api-response';
import type { Id } from '../../backend/types/id';
import type { PrepaymentBill } from '../../backend/types/table';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { RegisteredDeskLogoutService } from '../../ordering/table/registered-desk-logout.service';
import { TABLE_DIALOGS } from '../../ordering/table/table-dialogs';

/** In a page's header while the guest sits at a table: the bill so far, and the way out. */
@Component({
  selector: 'app-registered-desk-buttons',
  imports: [IonButton],
  template: `
    @if (isAddOrderAllow()) {
      <ion-button aria-label="Счёт" (click)="showPreorder()">
        <i slot="icon-only" class="app-icon-precheck" aria-hidden="true"></i>
      </ion-button>
    }
    <ion-button aria-label="Выйти из-за стола" (click)="closeDesk()">
      <i slot="icon-only" class="app-icon-logout" aria-hidden="true"></i>
    </ion-button>
  `,
  styles: `
    :host {
      display: flex;
    }

    i {
      font-size: 24px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegisteredDeskButtonsComponent {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly dialogs = inject(TABLE_DIALOGS);
  private readonly nav = inject(NavService);
  private readonly tableWatch = inject(RegisteredDeskLogoutService);

  readonly qrUrlDesk = input('');
  /** The order placed at the table; "" before that. */
  readonly orderId = input<Id>('');
  readonly isAddOrderAllow = input(false);

  /**
   * A failed request is turned into undefined, so it ends in the same "no bill yet" dialog as
   * having no order. No request is made while `orderId` is empty.
   */
  protected readonly showPreorder = oneRun(async (): Promise<void> => {
    let order: PrepaymentBill | undefined;
    if (this.orderId()) {
      order = await this.api.prepaymentBill({ order_id: this.orderId() }).catch(() => undefined);
    }
    if (order) {
      await this.nav.openModal('PrepaymentListModalComponent', { order });
    } else {
      await this.dialogs.noBillYet();
    }
  });

  /**
   * Needs both the table's code and an order for the first route; with either one empty the guest
   * is asked to confirm instead.
   */
  protected readonly closeDesk = oneRun(() =>
    this.qrUrlDesk() && this.orderId() ? this.logoutWithOrder() : this.logoutWithoutOrder(),
  );

  private async logoutWithOrder(): Promise<void> {
    const refusal = await this.closeTable();
    // The reason is recognised by its text, whatever its case: "Невозможно закрыть стол" matches
    // once lowercased. Any other wording, or none, gets the general error.
    if (refusal?.error_description?.toLowerCase() === 'невозможно закрыть стол') {
      await this.dialogs.payFirst();
    } else if (refusal) {
      await this.alerts.alert('', 'Произошла ошибка, попробуйте позже');
    }
  }

  private async logoutWithoutOrder(): Promise<void> {
    // A "no" to the question makes this false, so the table isn't closed and nothing more is
    // shown.
    const refusal = (await this.dialogs.confirmLeaving()) && (await this.closeTable());
    if (refusal) {
      await this.dialogs.unavailable(refusal.error_description);
    }
  }

  /** Resolves with why the guest has to stay, or with nothing once he is away. */
  private async closeTable(): Promise<ApiFailure | undefined> {
    try {
      await this.api.closeDesk({ code_qr: this.qrUrlDesk() });
    } catch (error) {
      return error as ApiFailure;
    }
    // Runs after the server has agreed, and outside the try, so a failure here isn't mistaken for
    // a refusal to close the table.
    await this.tableWatch.leave();
    return undefined;
  }
}
