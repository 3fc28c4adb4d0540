import { computed, Directive, effect, inject, input, output, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { BalanceService } from '../../backend/balance.service';
import { AlertService } from '../../core/alert/alert.service';
import type { ProfileTab } from '../../core/nav/nav.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { PersonalInfoComponent } from '../sections/personal-info.component';
import { type BuyerInfoModel, ProfileViewLoader } from '../profile-view.loader';
import { canShowAddresses, canShowCards } from './offered-tabs';
import type { ProfileLayout } from './profile-layout';

/**
 * The profile below its header: tiles, or one of the tabs. The tab lives in the address's fragment, so
 * that links lead to it and a return finds it open.
 */
@Directive()
export abstract class ProfileBase {
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly alerts = inject(AlertService);
  private readonly balance = inject(BalanceService);
  private readonly shopSettings = inject(ShopSettingsStore);

  readonly data = input.required<BuyerInfoModel>();
  /** Whether the page was opened to change the personal data. */
  readonly isEditProfile = input(false);

  /** The form has opened because of `isEditProfile`. */
  // Screens listen to this name; browsers' own `change` doesn't come from here.
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly change = output<void>();
  /** The buyer has confirmed that his account is to go. */
  readonly emitRemoveAccount = output<void>();

  abstract readonly layout: ProfileLayout;

  private readonly fragment = toSignal(this.route.fragment);
  /** None while the tiles show. */
  protected readonly tab = computed(
    () => (this.fragment() || (this.isEditProfile() ? 'info' : undefined)) as ProfileTab | undefined,
  );
  protected readonly canShowAddresses = computed(() =>
    canShowAddresses(this.shopSettings, this.layout.followsPaymentGroups),
  );
  protected readonly canShowCards = computed(() =>
    canShowCards(this.shopSettings, this.layout.followsPaymentGroups),
  );

  /** Nothing is better than a number that no longer holds. */
  protected readonly balanceTotal = computed(() =>
    this.balance.isOld('profile') ? '…' : this.data().balance_total() || 0,
  );

  private readonly form = viewChild(PersonalInfoComponent);

  constructor() {
    effect(() => this.isEditProfile() && this.change.emit());
    const loader = inject(ProfileViewLoader);
    this.balance
      .mayHaveChanged('profile')
      .pipe(takeUntilDestroyed())
      .subscribe(() => void loader.refreshBalance().catch(() => undefined));
  }

  /** Goes from the tiles to the personal data, and from any tab back to the tiles. */
  protected openMenu(): Promise<boolean> {
    return this.openTab(this.tab() ? undefined : 'info');
  }

  /** One step back leaves the profile, however many tabs were looked at. */
  protected openTab(tab?: ProfileTab): Promise<boolean> {
    if (tab === 'info') {
      this.form()?.openInfo();
    }
    return this.router.navigate([], { relativeTo: this.route, fragment: tab, replaceUrl: true });
  }

  protected async removeProfile(): Promise<void> {
    const isSure = await this.alerts.confirm({
      header: 'Вы собираетесь удалить аккаунт',
      message: 'Подтвердить действие?',
      noText: 'Не удалять',
      yesText: 'Удалить',
    });
    if (isSure) {
      this.emitRemoveAccount.emit();
    }
  }
}
