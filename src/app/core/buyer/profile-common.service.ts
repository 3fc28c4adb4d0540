import { Injectable } from '@angular/core';
import type { BuyerInfo, Gender } from '../../backend/types/buyer';
import type { PurchaseItem } from '../../backend/types/purchase';
import { writtenDay } from '../dates';
import { readImages } from '../read-json';

export interface ChildInfo {
  name: string;
  /** YYYY-MM-DD, or what the backend has in its place. */
  birthDate: string;
  gender: Gender;
}

/** What the buyer sees and edits of himself. */
export interface ProfileInfo {
  /** Without the calling code. */
  phone: string;
  name: string;
  surname: string;
  email: string;
  birthDate: string;
  gender: Gender | null;
  canChangeBirthDate: boolean;
  isRefusedReceiveMessages: boolean;
  isAgreedReceiveElectronicReceipt: boolean;
  children: readonly ChildInfo[];
}

export const CHILD_NUMBERS = [1, 2, 3, 4] as const;

/** The child under a number, if name, birth date and gender are all there. */
export function knownChild(buyer: BuyerInfo, number: (typeof CHILD_NUMBERS)[number]): ChildInfo | undefined {
  const name = buyer[`child${number}_name`];
  const birthDate = buyer[`child${number}_birth_date`];
  const gender = buyer[`child${number}_gender`];
  return name && birthDate && gender ? { name, birthDate, gender } : undefined;
}

/** Turns profile answers into what the profile's screens show. */
@Injectable({ providedIn: 'root' })
export class ProfileCommonService {
  /** One record for the whole run; everyone who was given it sees the newest data. */
  private readonly info: ProfileInfo = {
    phone: '',
    name: '',
    surname: '',
    email: '',
    birthDate: '',
    gender: null,
    canChangeBirthDate: false,
    isRefusedReceiveMessages: false,
    isAgreedReceiveElectronicReceipt: false,
    children: [],
  };

  setInputData(buyer: BuyerInfo): ProfileInfo {
    return Object.assign(this.info, {
      phone: buyer.phone.slice(1),
      name: buyer.name || '',
      surname: buyer.surname || '',
      email: buyer.email ?? '',
      birthDate: writtenDay(buyer.birth_date || '') ?? '',
      gender: buyer.gender,
      canChangeBirthDate: buyer.can_change_birth_date,
      isRefusedReceiveMessages: buyer.is_refused_receive_messages,
      isAgreedReceiveElectronicReceipt: buyer.is_agreed_receive_electronic_receipt,
      children: this.setChildren(buyer),
    });
  }

  /** The children of whom name, birth date and gender are all known. */
  setChildren(buyer: BuyerInfo): ChildInfo[] {
    return CHILD_NUMBERS.flatMap((number) => knownChild(buyer, number) ?? []);
  }

  /** Reads the pictures of every item, which the histories send as JSON text; changes the list. */
  prepareImagesAsArray<T extends { items_as_objects?: PurchaseItem[] | null }>(list: T[]): T[] {
    for (const item of list.flatMap((order) => order.items_as_objects ?? [])) {
      item.images_url = readImages(item.images_url);
    }
    return list;
  }
}
