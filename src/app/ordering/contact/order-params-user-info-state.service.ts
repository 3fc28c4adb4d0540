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
import { ORDER_PARAMS_USER_INFO_STATE, type Cutlery } from './order-params-user-info.state';

/** Reads and changes whom an order is for. */
@Injectable({ providedIn: 'root' })
export class OrderParamsUserInfoStateService {
  private readonly store = inject(Store);
  private readonly state = this.store.selectSignal(ORDER_PARAMS_USER_INFO_STATE);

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
}
