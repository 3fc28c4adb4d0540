/*
 * Lets the buyer type an amount of bonuses and a promo code and apply or clear each. Typed text
 * lives in local signals; a submitted value goes to the cart store, a recalculation is requested,
 * and the hints are derived from its answer. Editing a submitted value withdraws it from the
 * store, so the order doesn't keep a value the field no longer shows. `setInitialBonus` runs on
 * creation and can be called again to bring the fields back in line with the store.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { chevronForward, closeCircle } from 'ionicons/icons';
import { OrgService } from '../../core/org/org.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { isPromocodeRefusal } from '../order/promocode-refusal';

/** Makes the order cheaper: bonuses to write off, and a promo code. What each brings, a calculation tells. */
@Component({
  selector: 'app-cart-reductions',
  imports: [IonIcon, IonInput],
  templateUrl: './cart-reductions.component.html',
  styleUrl: './cart-reductions.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartReductionsComponent {
  private readonly shopCart = inject(ShopCartService);
  private readonly cart = inject(CartStore);
  private readonly shopSettings = inject(ShopSettingsStore);

  protected readonly bonusWord = `${inject(OrgService).edition.bonusWord ?? 'бонус'}ы`;
  protected readonly allowChangeWriteOff = this.shopSettings.allow_change_write_off_bonus_amount;
  protected readonly allowPromocode = this.shopSettings.allow_promocode;

  /** As it was typed. */
  protected readonly writeOffBonus = signal('');
  /**
   * Raised when an amount is submitted and lowered on editing, so nothing is judged while the
   * buyer is still typing.
   */
  protected readonly isShowHintWriteOffBonus = signal(false);
  protected readonly promocode = signal('');
  /**
   * Tells that the code was submitted; the next flag tells that a calculation has come since. Both
   * are needed before the code is judged.
   */
  protected readonly promocodeWasClicked = signal(false);
  protected readonly isShowHintPromocodeBonus = signal(false);

  protected readonly maxWriteOffBonus = computed(() => this.cart.calcedCart().maxWriteOffBonus);
  /** What the last calculation writes off, else what was typed. */
  protected readonly bonuses = computed(
    () => String(this.cart.calcedCart().writeOffBonus || '') || this.writeOffBonus(),
  );
  /**
   * An unknown maximum gives no verdict. With a maximum of 300, an amount of 300 is valid and 500
   * is invalid.
   */
  protected readonly writeOffState = computed(() => {
    const [bonuses, max] = [Number(this.bonuses()), this.maxWriteOffBonus()];
    if (!this.isShowHintWriteOffBonus() || !bonuses || max === undefined) {
      return '';
    }
    return bonuses <= max ? 'valid' : 'invalid';
  });

  protected readonly promocodeState = computed(() => {
    const { success, errorMessages, warningMessages, discountKavrel } = this.cart.calcedCart();
    const isApplied = this.promocode() && this.isShowHintPromocodeBonus() && this.promocodeWasClicked();
    // Without an answer nobody can tell what the code is worth.
    if (!isApplied || !success) {
      return '';
    }
    // Warnings are looked at before the discount: alone they mean unmet terms, together with a
    // refusal they give no state. Without warnings, a discount of 50 is valid unless a refusal
    // comes with it, and a missing or zero discount is invalid.
    const isRefused = errorMessages?.some((message) => isPromocodeRefusal(message));
    if (warningMessages?.length) {
      return isRefused ? '' : 'terms';
    }
    return discountKavrel && !isRefused ? 'valid' : 'invalid';
  });

  protected readonly icons = { apply: chevronForward, clear: closeCircle };

  constructor() {
    this.setInitialBonus();
    // The bare read makes the calculated cart the only dependency. If the signals inside were
    // tracked too, submitting a code would raise the hint at once, judged by the calculation made
    // before it.
    effect(() => {
      this.cart.calcedCart();
      untracked(() => {
        if (this.promocode() && this.promocodeWasClicked() && this.cart.promocode()) {
          this.isShowHintPromocodeBonus.set(true);
        }
      });
    });
  }

  /** Takes over what the order already has, as when the buyer comes back to his cart. */
  setInitialBonus(): void {
    const [promocode, writeOffBonus] = [this.cart.promocode(), this.cart.writeOffBonus()];
    this.promocode.set(promocode);
    this.promocodeWasClicked.set(!!promocode);
    // What is being calculated may still tell of the time before the code.
    this.isShowHintPromocodeBonus.set(!!promocode && !this.cart.loading());
    // An amount of 0 means nothing to write off and leaves the field empty instead of showing "0".
    this.writeOffBonus.set(writeOffBonus ? String(writeOffBonus) : '');
    this.isShowHintWriteOffBonus.set(!!writeOffBonus);
  }

  protected changeWriteOfBonusText(field: HTMLIonInputElement): void {
    const digits = String(field.value ?? '').replace(/\D/g, '');
    // Written to the field directly because the signal may not change: after "50", typing "50a"
    // gives the same digits, and a binding would leave the letter standing.
    field.value = digits;
    this.writeOffBonus.set(digits);
    // An edited amount doesn't count until it is submitted again through `editBonuses`.
    this.cart.writeOffBonus.set(0);
    // Only the first edit after a submission asks for a calculation. The flag is lowered below, so
    // further keystrokes send nothing.
    if (this.isShowHintWriteOffBonus()) {
      this.shopCart.remoteCalcCart();
    }
    this.isShowHintWriteOffBonus.set(false);
  }

  protected editBonuses(): void {
    const max = this.maxWriteOffBonus();
    if (!this.allowChangeWriteOff() || !this.writeOffBonus() || max === undefined) {
      return;
    }
    const bonuses = Number(this.writeOffBonus());
    // An amount above the maximum is neither stored nor calculated. Only the hint is raised, which
    // turns the state to invalid.
    if (bonuses <= max) {
      this.cart.writeOffBonus.set(bonuses);
      this.shopCart.remoteCalcCart();
    }
    this.isShowHintWriteOffBonus.set(true);
  }

  protected clearWriteOfBonus(): void {
    this.isShowHintWriteOffBonus.set(false);
    this.writeOffBonus.set('');
    this.cart.writeOffBonus.set(0);
    this.shopCart.remoteCalcCart();
  }

  protected changePromocodeBonusText(text: string): void {
    this.promocode.set(text);
    // A code that was never submitted isn't in the order, so editing it stays local.
    if (!this.promocodeWasClicked()) {
      return;
    }
    this.cart.promocode.set('');
    if (this.isShowHintPromocodeBonus()) {
      this.shopCart.remoteCalcCart();
    }
    this.isShowHintPromocodeBonus.set(false);
    this.promocodeWasClicked.set(false);
  }

  protected editPromocode(): void {
    // The trimmed text goes back into the field, so " КОФЕ " is shown and sent as "КОФЕ". Blank
    // input ends here without a calculation.
    const code = this.promocode().trim();
    this.promocode.set(code);
    if (code) {
      // The flag and the stored code have to be in place before the answer arrives, because the
      // effect shows the hint only when it finds both.
      this.promocodeWasClicked.set(true);
      this.cart.promocode.set(code);
      this.shopCart.remoteCalcCart();
    }
  }

  protected clearPromocodeBonus(): void {
    this.promocodeWasClicked.set(false);
    this.isShowHintPromocodeBonus.set(false);
    // The store is emptied before the calculation is requested, so that the code no longer belongs
    // to the order being calculated.
    this.cart.promocode.set('');
    this.promocode.set('');
    this.shopCart.remoteCalcCart();
  }
}
