import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import { MaskitoDirective } from '@maskito/angular';
import { maskitoTransform } from '@maskito/core';
import { ApiService } from '../../backend/api.service';
import { oneRun } from '../../core/one-run';
import { ionInput, phoneMask } from '../../core/phones/phone-mask';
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
  private readonly contact = inject(OrderParamsUserInfoStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly validate = inject(ValidateService);

  protected readonly title = computed(() => {
    const type = this.cart.orderType();
    return type && (type.isTakeAway ? 'Ваши данные' : 'Данные для связи');
  });

  protected readonly names = signal<Record<NameField, string>>({
    surname: this.contact.getSurname(),
    name: this.contact.getName(),
    middleName: this.contact.getMiddleName(),
  });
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
  protected readonly phoneMasked = signal(
    this.contact.getPhone() && maskitoTransform(`+${this.contact.getPhone()}`, this.mask),
  );
  private readonly phone = computed(() => this.phoneMasked().replace(/\D/g, ''));

  protected readonly isValid = computed(
    () =>
      /^79\d{9}$/.test(this.phone()) &&
      this.fields().every(({ key, isRequired }) => !isRequired || this.names()[key].trim()),
  );

  protected async filterInputOnlyLetters(text: string, input: IonInput, key: NameField): Promise<void> {
    const letters = await this.validate.filterInputOnlyLetters(text, input);
    this.names.update((names) => ({ ...names, [key]: letters }));
  }

  protected readonly save = oneRun(async (): Promise<void> => {
    const { surname, name, middleName } = this.names();
    const trimmed = { surname: surname.trim(), name: name.trim() };
    if (trimmed.name !== this.contact.getName() || trimmed.surname !== this.contact.getSurname()) {
      await this.updateProfile(trimmed);
    }
    this.contact.setName(trimmed.name);
    this.contact.setSurname(trimmed.surname);
    this.contact.setMiddleName(middleName.trim());
    this.contact.setPhone(this.phone());
    await this.dismiss(true);
  });

  /** The order has the new name in any case. */
  private async updateProfile(names: { name: string; surname: string }): Promise<void> {
    try {
      // A stored answer could bring back what has been changed elsewhere.
      await this.api.buyerUpdate({ ...(await this.api.buyerInfo(true)), ...names });
    } catch (error) {
      console.error('[ShopCustomerInfoModal] profile not updated', error);
    }
  }
}
