import { Directive, inject, input } from '@angular/core';
import { AuthService } from '../../backend/auth.service';
import type { BalanceBlock } from '../../backend/types/main-page';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { NavService } from '../../core/nav/nav.service';
import { OrgService } from '../../core/org/org.service';
import type { MainPageModel } from '../../core/main-page/main-page.model';

/** What every loyalty card receives, and what a buyer can do with it. */
@Directive()
export abstract class CardBlockBase {
  private readonly auth = inject(AuthService);
  protected readonly org = inject(OrgService);
  protected readonly nav = inject(NavService);
  protected readonly appSettingsStateService = inject(AppSettingsStateService);

  readonly data = input.required<MainPageModel>();
  readonly block = input.required<BalanceBlock>();

  /** Opens the sign-in sheet; the main page is loaded anew whatever came of it. */
  async login(): Promise<void> {
    await this.auth.suggestLoginIfUnlogged();
    // What stands stays when the reload fails.
    await this.data()
      .reload()
      .catch(() => undefined);
  }

  async profile(): Promise<void> {
    await this.nav.profileView();
  }

  /** Shows the code for the till, or leads to where the edition keeps it. */
  async showPaymentCode(params: BalanceBlock['params'], cardPaymentSelected?: boolean): Promise<void> {
    if (this.org.isOstravel) {
      return this.profile();
    }
    const [component, cssClass] = this.org.isZelvo
      ? (['OrderCodeTypePage', 'auto-height'] as const)
      : (['OrderCodePage', 'large-height'] as const);
    await this.nav.openModal(
      component,
      { component, cssClass },
      {
        cardPaymentEnabled: params.balance_card_payment_code,
        commonCodeEnabled: params.balance_generate_code,
        cardPaymentSelected,
        codeTypeCommon: this.appSettingsStateService.common_code_type,
        codeTypePayment: this.appSettingsStateService.card_payment_code_type,
      },
    );
  }
}
