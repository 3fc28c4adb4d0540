import { computed, signal } from '@angular/core';
import type { BonusCard, MainPageBlock } from '../../backend/types/main-page';
import { LoadableModel } from '../loader/loadable-model';

/** What one fill of the main page brings; see `MainPageAnswer` for the fields. */
export interface MainPageContent {
  name: string;
  phone: string;
  group: string;
  card: BonusCard | null;
  payment_amount: number | null;
  /** Address of the logo in the size shown. */
  logo: string | null;
  fill_profile_message: string;
  profile_filled: boolean;
  is_agreed_receive_electronic_receipt: boolean | undefined;
  isLoggedIn: boolean;
  blocks: readonly MainPageBlock[];
  brand_name: string;
  logo_raw: string;
  has_unread_messages: boolean;
  card_number: string;
}

export const EMPTY_PAGE: MainPageContent = {
  name: '',
  phone: '',
  group: '',
  card: null,
  payment_amount: null,
  logo: '',
  fill_profile_message: '',
  profile_filled: false,
  is_agreed_receive_electronic_receipt: undefined,
  isLoggedIn: false,
  blocks: [],
  brand_name: '',
  logo_raw: '',
  has_unread_messages: false,
  card_number: '',
};

/** The main page's data. One instance serves the whole app; whoever holds it sees every later fill. */
export class MainPageModel extends LoadableModel {
  private readonly content = signal(EMPTY_PAGE);

  readonly name = computed(() => this.content().name);
  readonly phone = computed(() => this.content().phone);
  readonly group = computed(() => this.content().group);
  readonly card = computed(() => this.content().card);
  readonly payment_amount = computed(() => this.content().payment_amount);
  readonly logo = computed(() => this.content().logo);
  readonly fill_profile_message = computed(() => this.content().fill_profile_message);
  readonly profile_filled = computed(() => this.content().profile_filled);
  readonly is_agreed_receive_electronic_receipt = computed(
    () => this.content().is_agreed_receive_electronic_receipt,
  );
  readonly isLoggedIn = computed(() => this.content().isLoggedIn);
  readonly blocks = computed(() => this.content().blocks);
  readonly brand_name = computed(() => this.content().brand_name);
  readonly logo_raw = computed(() => this.content().logo_raw);
  readonly has_unread_messages = computed(() => this.content().has_unread_messages);
  readonly card_number = computed(() => this.content().card_number);

  /** Takes a whole answer at once, so that no reader sees half of it. */
  fill(content: MainPageContent): void {
    this.content.set(content);
  }
}
