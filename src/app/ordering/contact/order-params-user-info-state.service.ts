/*
 * Gives access to the contact details of an order on top of the NGXS store and keeps no copy of
 * its own. Getters read one signal over the state; setters dispatch one action per field, and the
 * state class writes it. The full name, the formatted phone and the check of required parts are
 * worked out from those getters on each call, the check together with the shop's settings.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import {
  SetCutlery,
  SetMiddleName,
  SetName,
  SetPersons,
  SetPhone,
  SetSurname,
} from './order-params-user-info.actions';
import { ShopSettingsStore } from '../shop-settings/shop-settings.store';
import {
  defaults,
  ORDER_PARAMS_USER_INFO_STATE,
  type Cutlery,
  type OrderParamsUserInfoModel,
} from './order-params-user-info.state';

/** Reads and changes whom an order is for. */
@Injectable({ providedIn: 'root' })
export class OrderParamsUserInfoStateService {
  private readonly store = inject(Store);
  private readonly shopSettings = inject(ShopSettingsStore);
  /**
   * A getter called in a computed, an effect or a template makes it depend on this signal, that is
   * on the whole model and not just on one field.
   */
  private readonly state = this.store.selectSignal(ORDER_PARAMS_USER_INFO_STATE);

  /**
   * Hands out the object that the store holds, so callers must not change it but go through the
   * setters.
   */
  getAll(): OrderParamsUserInfoModel {
    return this.state();
  }

  /** What is missing is forgotten. */
  setAll(contact: Partial<OrderParamsUserInfoModel>): void {
    // The defaults come first, so given fields win: a contact with only a name sets persons back
    // to 1 and empties the phone.
    const { name, surname, middleName, phone, persons, cutlery } = { ...defaults, ...contact };
    // Six separate dispatches: whoever watches the state can see a mixture of the old and the new
    // contact in between.
    this.setName(name);
    this.setSurname(surname);
    this.setMiddleName(middleName);
    this.setPhone(phone);
    this.setPersons(persons);
    this.setCutlery(cutlery);
  }

  getName(): string {
    return this.state().name;
  }

  setName(name: string): void {
    this.store.dispatch(new SetName(name));
  }

  getSurname(): string {
    return this.state().surname;
  }

  setSurname(surname: string): void {
    this.store.dispatch(new SetSurname(surname));
  }

  getMiddleName(): string {
    return this.state().middleName;
  }

  setMiddleName(middleName: string): void {
    this.store.dispatch(new SetMiddleName(middleName));
  }

  getPhone(): string {
    return this.state().phone;
  }

  setPhone(phone: string): void {
    this.store.dispatch(new SetPhone(phone));
  }

  getPersons(): number {
    return this.state().persons;
  }

  setPersons(persons: number): void {
    this.store.dispatch(new SetPersons(persons));
  }

  getCutlery(): Cutlery {
    return this.state().cutlery;
  }

  setCutlery(cutlery: Cutlery): void {
    this.store.dispatch(new SetCutlery(cutlery));
  }

  /** Takes over what isn't known yet. */
  setUnfilled({ name, surname, phone }: { name?: string; surname?: string; phone?: string }): void {
    // An empty text counts as unknown. Each field is judged alone, so a name that is already there
    // can be joined by a surname from the argument.
    if (!this.getName()) {
      this.setName(name ?? '');
    }
    if (!this.getSurname()) {
      this.setSurname(surname ?? '');
    }
    if (!this.getPhone()) {
      this.setPhone(phone ?? '');
    }
  }

  /** Surname, name and middle name, as far as they are known. */
  getFullName(): string {
    // Empty parts are dropped before joining, so a missing surname leaves no space in front.
    return [this.getSurname(), this.getName(), this.getMiddleName()].filter(Boolean).join(' ');
  }

  /** Whether every part of the name that the shop asks for and insists on is known. */
  checkValidFullName(): boolean {
    const shop = this.shopSettings;
    const parts = [
      [shop.customer_name_is_active(), shop.customer_name_is_required(), this.getName()],
      [shop.customer_surname_is_active(), shop.customer_surname_is_required(), this.getSurname()],
      [shop.customer_middle_name_is_active(), shop.customer_middle_name_is_required(), this.getMiddleName()],
    ];
    // A part fails only when it is active, required and empty; one that is required but not active
    // is passed over.
    return parts.every(([isActive, isRequired, text]) => !isActive || !isRequired || !!text);
  }

  /** +7 (900) 000-00-01; a phone of another length stays as it is. */
  getFormattedPhone(): string {
    // The groups take 1 + 3 + 3 + 2 + 2 = 11 characters between both anchors, so 79000000001
    // matches and a phone of ten digits doesn't.
    return this.getPhone().replace(/^(.)(...)(...)(..)(..)$/, '+$1 ($2) $3-$4-$5');
  }
}
