import { computed, Directive, inject, input, type OnInit } from '@angular/core';
import { ASSET_STORE } from '../../../editions/hosts';
import { AuthService } from '../../backend/auth.service';
import type { BalanceBlock } from '../../backend/types/main-page';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { cssUrl } from '../../core/css-url';
import type { MainPageModel } from '../../core/main-page/main-page.model';
import { NavService } from '../../core/nav/nav.service';
import { OrgService } from '../../core/org/org.service';
import { round } from '../../ordering/cart/cart';

/** What every loyalty card receives, and what a buyer can do with it. */
@Directive()
export abstract class CardBlockBase implements OnInit {
  private readonly auth = inject(AuthService);
  protected readonly org = inject(OrgService);
  protected readonly nav = inject(NavService);
  protected readonly appSettings = inject(AppSettingsStateService);

  readonly data = input.required<MainPageModel>();
  readonly block = input.required<BalanceBlock>();

  /** Font families of the card's style sheet, with their files in the asset store. */
  protected readonly fonts: Readonly<Record<string, string>> = {};

  /** For sums of balances, which may hold kopecks. */
  protected readonly round = round;

  /** The signed-in buyer; a balance that the backend leaves out is 0. */
  protected readonly member = computed(() => {
    const data = this.data();
    return data.isLoggedIn()
      ? {
          name: data.name(),
          phone: data.phone(),
          group: data.group(),
          /** Whether the group's name needs small letters. */
          hasLongGroup: data.group().length > 14,
          payment_amount: data.payment_amount() ?? 0,
          balance_total: data.card()?.balance_total ?? 0,
          balance_accumulated: data.card()?.balance_accumulated ?? 0,
          balance_action: data.card()?.balance_action ?? 0,
          balance_present: data.card()?.balance_present ?? 0,
        }
      : undefined;
  });

  ngOnInit(): void {
    for (const [family, file] of Object.entries(this.fonts)) {
      document.fonts.add(new FontFace(family, cssUrl(ASSET_STORE + file), { display: 'swap' }));
    }
  }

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
    const { tillCode } = this.org.edition;
    if (tillCode === 'profile') {
      return this.profile();
    }
    await this.nav.openModal(tillCode === 'askType' ? 'OrderCodeTypePage' : 'OrderCodePage', {
      cardPaymentEnabled: params.balance_card_payment_code,
      commonCodeEnabled: params.balance_generate_code,
      cardPaymentSelected,
      codeTypeCommon: this.appSettings.common_code_type,
      codeTypePayment: this.appSettings.card_payment_code_type,
    });
  }

  /** Where the buyer tops up his deposit. */
  async goToDepositCatalogOstravel(): Promise<void> {
    await this.nav.shopProductList(this.org.edition.depositCategory ?? '');
  }

  /** The code as the backend has set it up for this card. */
  protected showCode(): Promise<void> {
    return this.showPaymentCode(this.block().params);
  }
}
