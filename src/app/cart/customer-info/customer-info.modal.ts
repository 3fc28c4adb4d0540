/*
 * Lets the buyer check and change the name and phone of an order. What he types is held apart in
 * `typed` and laid over the contact state, so the fields, the validity of the form and the values
 * to save all follow from these two sources. Nothing reaches the contact state before `save`,
 * which writes it first, then tries to carry a changed name or surname over to the buyer's
 * profile, and closes the sheet whether or not that worked.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { MaskitoDirective } from '@maskito/angular';
import { ApiService } from '../../backend/api.service';
import { MainPageUpdateService } from '../../core/main-page/main-page-update.service';
import { oneRun } from '../../core/one-run';
import { digitsOf, ionInput, phoneMask, showPhone } from '../../core/phones/phone-mask';
import { ValidateService } from '../../core/phones/validate.service';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { CartStore } from '../../ordering/cart/cart.store';
import { OrderParamsUserInfoStateService } from '../../ordering/contact/order-params-user-info-state.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';

type NameField = 'surname' | 'name' | 'middleName';

/** The sheet where the buyer says whom the order is for. */
@Component({
  selector: 'app-shop-customer-info-modal',
  imports: [FooterButtonComponent, IonInput, MaskitoDirective, ScrollModalDirective],
  templateUrl: './customer-info.modal.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopCustomerInfoModal extends SheetBase<true> {
  private readonly api = inject(ApiService);
  private readonly cart = inject(CartStore);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly contact = inject(OrderParamsUserInfoStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly validate = inject(ValidateService);

  protected readonly title = computed(() => {
    const type = this.cart.orderType();
    return type && (type.isTakeAway ? 'Ваши данные' : 'Данные для связи');
  });

  /** Only what the buyer has touched: the rest may still come from his profile, and is not his to lose. */
  private readonly typed = signal<Partial<Record<NameField | 'phone', string>>>({});
  /**
   * The typed parts come last and win, even when emptied; an untouched part keeps following the
   * contact state, also when that is filled after the sheet has opened.
   */
  protected readonly names = computed<Record<NameField, string>>(() => ({
    surname: this.contact.getSurname(),
    name: this.contact.getName(),
    middleName: this.contact.getMiddleName(),
    ...this.typed(),
  }));
  /** The parts of a name that the shop asks for. */
  protected readonly fields = computed(() =>
    [
      {
        key: 'surname' as const,
        placeholder: 'Введите фамилию',
        autocomplete: 'family-name' as const,
        isActive: this.shopSettings.customer_surname_is_active(),
        isRequired: this.shopSettings.customer_surname_is_required(),
      },
      {
        key: 'name' as const,
        placeholder: 'Введите имя',
        autocomplete: 'given-name' as const,
        isActive: this.shopSettings.customer_name_is_active(),
        isRequired: this.shopSettings.customer_name_is_required(),
      },
      {
        key: 'middleName' as const,
        placeholder: 'Введите отчество',
        autocomplete: 'additional-name' as const,
        isActive: this.shopSettings.customer_middle_name_is_active(),
        isRequired: this.shopSettings.customer_middle_name_is_required(),
      },
    ].filter(({ isActive }) => isActive),
  );

  protected readonly mask = phoneMask(this.validate.getPhoneMask(), this.validate.isCountryRussia());
  protected readonly phonePlaceholder = this.validate.getPhonePlaceholder();
  protected readonly maskedField = ionInput;
  /** Too short a number has to be typed like a missing one; any other is good as it is. */
  private readonly storedPhone = computed(() => {
    const digits = digitsOf(this.contact.getPhone());
    return digits.length < 11 ? '' : digits;
  });
  /**
   * `??` and not `||`: a field that the buyer has emptied must stay empty instead of jumping back
   * to the stored number.
   */
  protected readonly phoneMasked = computed(
    () => this.typed().phone ?? showPhone(this.storedPhone(), this.mask),
  );
  private readonly phone = computed(() => digitsOf(this.phoneMasked()));
  /**
   * Compared by digits, so retyping the same number in another notation still counts as keeping
   * it.
   */
  private readonly isPhoneKept = computed(() => !!this.phone() && this.phone() === this.storedPhone());

  /**
   * The pattern applies to a changed number only: 998901234567 is valid while it is the stored
   * one, but couldn't be typed anew. A required name made of blanks is refused, and hidden fields
   * aren't checked, as `fields` has dropped them.
   */
  protected readonly isValid = computed(
    () =>
      (this.isPhoneKept() || /^79\d{9}$/.test(this.phone())) &&
      this.fields().every(({ key, isRequired }) => !isRequired || this.names()[key].trim()),
  );

  protected change(key: NameField | 'phone', text: string): void {
    this.typed.update((typed) => ({ ...typed, [key]: text }));
  }

  /**
   * The filter is awaited, so the typed state receives its result and not the raw text.
   */
  protected async filterInputOnlyLetters(text: string, input: IonInput, key: NameField): Promise<void> {
    this.change(key, await this.validate.filterInputOnlyLetters(text, input));
  }

  protected readonly save = oneRun(async (): Promise<void> => {
    const [name, surname] = [this.names().name.trim(), this.names().surname.trim()];
    // Has to be worked out before the setters below: once they have run, the contact state equals
    // the typed names and no change would be found. An unchanged part spreads `false`, which adds
    // no key.
    const changes = {
      ...(name !== this.contact.getName() && { name }),
      ...(surname !== this.contact.getSurname() && { surname }),
    };
    this.contact.setName(name);
    this.contact.setSurname(surname);
    // The middle name is stored for the order alone; it isn't among the changes sent to the
    // profile.
    this.contact.setMiddleName(this.names().middleName.trim());
    // A kept number isn't written again, so the contact state retains it in the form it had.
    if (!this.isPhoneKept()) {
      this.contact.setPhone(this.phone());
    }
    // With neither name nor surname changed, the profile is neither read nor written.
    if (Object.keys(changes).length) {
      await this.updateProfile(changes);
    }
    await this.dismiss(true);
  });

  /** The order has the new name in any case. */
  private async updateProfile(changes: { name?: string; surname?: string }): Promise<void> {
    try {
      // A stored answer could bring back what has been changed elsewhere.
      const { received } = await this.api.buyerInfo(true);
      // The changes are laid over the whole received profile, so its other fields go back with the
      // values they came with.
      await this.api.buyerUpdate({ ...received, ...changes });
      this.mainPageUpdate.setIsNeedUpdateLater(true);
    } catch (error) {
      // The error ends here and isn't thrown again; otherwise `save` would stop before it closes
      // the sheet.
      console.error('[ShopCustomerInfoModal] profile not updated', error);
    }
  }
}
