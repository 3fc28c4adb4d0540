import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { searchOutline } from 'ionicons/icons';
import { ApiService } from '../../backend/api.service';
import { isRefused } from '../../backend/types/api-response';
import type { MaxBonusForPresent } from '../../backend/types/loyalty';
import { AlertService } from '../../core/alert/alert.service';
import type { ContactEntry } from './contacts.service';
import { MainPageUpdateService } from '../../core/main-page/main-page-update.service';
import { NavService } from '../../core/nav/nav.service';
import { newestOnly } from '../../core/newest-only';
import { oneRun } from '../../core/one-run';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { unanswered } from '../../core/storage/unanswered';
import { numberLength } from '../../core/phones/phone-format';
import { ValidateService } from '../../core/phones/validate.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { FriendContactsComponent } from './friend-contacts.component';

/** The gift being prepared. */
interface Gift {
  /** The number last checked. */
  phone: string;
  bonus: number | null;
  maxBonus: number;
}

/** What the checks have found out about the number and the amount. */
interface Findings {
  phoneIsCorrect: boolean;
  /** Whether the number belongs to a customer. */
  referralExists: boolean;
  referralWaitingOfInstall: boolean;
  referralCanBeInvited: boolean;
  referralStatusMessage: string;
  /** Whether the giver has bought anything yet. */
  purchaseExists?: boolean;
  maxBonusLabel: string;
  maxBonusIsNotCorrect: boolean;
}

const NO_BONUSES = 'У Вас нет бонусов которые можно подарить';

/** Where a buyer gives some of his bonuses to a friend, found by number or among the phone's contacts. */
@Component({
  selector: 'app-invite-friend',
  imports: [
    FooterButtonComponent,
    FriendContactsComponent,
    IonContent,
    IonIcon,
    IonInput,
    PageHeaderComponent,
    VarTextPipe,
  ],
  templateUrl: './present-bonus.page.html',
  styleUrl: './present-bonus.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PresentBonusPage implements OnInit {
  private readonly alerts = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly validate = inject(ValidateService);
  private readonly variables = inject(VariablesStateService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly nav = inject(NavService);

  private readonly inputField = viewChild<IonInput>('inputField');

  /** The text of the name-or-phone field. */
  readonly inputPhone = signal('');
  readonly showContacts = signal(true);
  readonly model = signal<Gift>({ phone: '', bonus: null, maxBonus: 0 });
  readonly form = signal<Findings>({
    phoneIsCorrect: false,
    referralExists: false,
    referralWaitingOfInstall: false,
    referralCanBeInvited: false,
    referralStatusMessage: '',
    maxBonusLabel: '',
    maxBonusIsNotCorrect: true,
  });

  /** Whether the findings are about a friend, and not about the buyer himself. */
  private readonly isFriendChecked = signal(false);
  /** Whether the buyer has nothing to give. */
  protected readonly isFieldHidden = signal(false);
  protected readonly isContactListHidden = signal(false);

  /** An edited field no longer stands for the number that was checked: nothing may go there then. */
  private readonly isCheckedNumberShown = computed(() => {
    const digits = phoneDigits(this.inputPhone());
    const { phone } = this.model();
    return this.isFriendChecked() && !!digits && (digits === phone || `7${digits}` === phone);
  });

  readonly canPresent = computed(() => {
    const { referralExists, phoneIsCorrect, purchaseExists } = this.form();
    return (
      this.isCheckedNumberShown() &&
      referralExists &&
      phoneIsCorrect &&
      this.model().maxBonus > 0 &&
      purchaseExists === true
    );
  });
  readonly canInvited = computed(
    () => this.isCheckedNumberShown() && this.form().referralCanBeInvited && this.form().phoneIsCorrect,
  );
  readonly hasError = computed(() => this.isCheckedNumberShown() && !!this.form().referralStatusMessage);
  protected readonly isMaximumShown = computed(
    () => this.form().referralExists && (!this.isFriendChecked() || this.isCheckedNumberShown()),
  );

  /** By the friends' phones. */
  private readonly unanswered = unanswered('unansweredGifts');

  protected readonly searchIcon = searchOutline;
  private readonly beginCheck = newestOnly();

  ngOnInit(): void {
    void this.getBuyerInfo();
  }

  async getBuyerInfo(): Promise<void> {
    try {
      const { phone } = await this.api.buyerInfo();
      this.checkMyNumber(phone);
    } catch (error) {
      console.error('[PresentBonusPage] buyer-info', error);
    }
  }

  /** Finds out whether the buyer has bonuses to give, unless he has gone on to a friend already. */
  checkMyNumber(myPhoneNumber: string): void {
    if (!this.isFriendChecked()) {
      void this.checkNumber(this.validate.cleanUp(myPhoneNumber) ?? '');
    }
  }

  /** Follows every edit of the name-or-phone field. */
  friendChange(typed: string): void {
    const text = typed === '+' ? '' : typed;
    this.showInField(text);
    if (!text) {
      this.showContacts.set(true);
    }
    const digits = phoneDigits(text);
    if (this.isWhole(digits)) {
      this.phoneChange(digits);
    } else if (digits.length === 10 && digits.startsWith('9') && this.hasRussianNumbers()) {
      this.phoneChange(`8${digits}`);
    }
  }

  chooseContact({ phone }: ContactEntry): void {
    this.phoneChange(phone);
    this.showContacts.set(false);
  }

  /** Takes a friend's number; the field shows it without the country's digit. */
  phoneChange(friend: string): void {
    const phone = this.validate.cleanUp(friend) ?? '';
    this.showInField(phone.replace(/^7/, ''));
    this.isFriendChecked.set(true);
    void this.checkNumber(phone);
  }

  bonusChange(text: string): void {
    this.model.update((model) => ({ ...model, bonus: Number(text) }));
    this.checkAmount();
  }

  /** Takes what isn't a digit out of the amount, in its field as well. */
  protected numberOnly(input: HTMLIonInputElement): string {
    const text = String(input.value ?? '');
    const digits = text.replace(/\D/g, '');
    if (digits !== text) {
      input.value = digits;
    }
    return digits;
  }

  /** Nobody gives twice by mistake: after a lost answer the buyer has to ask for another gift. */
  readonly presentBonus = oneRun(async (): Promise<void> => {
    const { phone, bonus } = this.model();
    if (!this.canPresent() || this.form().maxBonusIsNotCorrect || !bonus) {
      return;
    }
    const isWanted =
      !this.unanswered.names().includes(phone) ||
      (await this.alerts.confirm({
        header: 'Подарить ещё раз?',
        message:
          'Прошлый подарок этому другу мог дойти. Баланс на главной странице покажет, списаны ли бонусы.',
        noText: 'Отмена',
        yesText: 'Подарить',
      }));
    if (!isWanted) {
      return;
    }
    try {
      const answer = await this.unanswered.send(phone, () => this.api.presentBonus(phone, bonus));
      this.mainPageUpdate.updateSoon();
      void this.alerts.alert('Бонусы подарены', `Подарено ${answer.bonus_write_off ?? bonus} бонусов`);
      if (!this.destroyRef.destroyed) {
        await this.nav.main();
      }
    } catch (error) {
      if (isRefused(error)) {
        void this.alerts.error(error);
        return;
      }
      this.mainPageUpdate.updateSoon();
      void this.alerts.alert(
        'Связь прервалась',
        'Подарок мог дойти. Прежде чем дарить ещё раз, проверьте баланс на главной странице.',
      );
    }
  });

  private isWhole(digits: string): boolean {
    return digits.length === numberLength(digits, this.validate.countriesInfo());
  }

  private hasRussianNumbers(): boolean {
    const countries = this.validate.countriesInfo();
    return !countries.length || countries.some(({ phone_code }) => phone_code === '7');
  }

  /** The findings are always those about the number checked last. */
  private async checkNumber(phone: string): Promise<void> {
    const isNewest = this.beginCheck();
    // The format in force is that of the buyer's own country.
    const phoneIsCorrect = this.validate.validate(phone) || this.isWhole(phone);
    this.model.update((model) => ({ ...model, phone, bonus: phoneIsCorrect ? model.bonus : null }));
    this.find({
      phoneIsCorrect,
      referralExists: false,
      referralWaitingOfInstall: false,
      referralCanBeInvited: false,
      referralStatusMessage: '',
      maxBonusIsNotCorrect: true,
    });
    if (!phoneIsCorrect) {
      return;
    }
    try {
      const { is_found, is_waiting_for_install_app } = await this.api.referralInfo(phone);
      if (!isNewest()) {
        return;
      }
      if (!is_found) {
        this.showNoCustomer(!!is_waiting_for_install_app);
        return;
      }
      this.find({ referralExists: true });
      this.model.update((model) => ({ ...model, maxBonus: 100 }));
      const maximum = await this.api.maxBonusForPresent(phone);
      if (isNewest()) {
        this.showMaximum(maximum);
      }
    } catch (error) {
      if (isNewest()) {
        await this.alerts.error(error);
      }
    }
  }

  private showNoCustomer(isInvited: boolean): void {
    const text = isInvited ? 'not-install-app' : 'not-found';
    this.find({
      referralWaitingOfInstall: isInvited,
      referralCanBeInvited: !isInvited,
      referralStatusMessage: this.variables.getVariable(`present-bonus.referral-status-text.${text}`),
    });
    if (!isInvited && this.isFriendChecked()) {
      this.isContactListHidden.set(true);
    }
  }

  private showMaximum({ max_bonus, purchase_exists }: MaxBonusForPresent): void {
    const isFriend = this.isFriendChecked();
    const isNothingToGive = purchase_exists === false || max_bonus <= 0;
    const denial = isFriend
      ? this.variables.getVariable('present-bonus.deny-purchase.text')
      : 'Совершите хотя бы одну покупку, чтобы подарить бонусы';
    const offer = isFriend ? `Можно подарить ${Math.floor(max_bonus)} бонусов` : '';
    this.model.update((model) => ({ ...model, maxBonus: max_bonus }));
    this.find({
      purchaseExists: purchase_exists,
      maxBonusLabel: purchase_exists === false ? denial : isNothingToGive ? NO_BONUSES : offer,
    });
    this.checkAmount();
    if (!isFriend) {
      this.isFieldHidden.set(isNothingToGive);
    }
  }

  private checkAmount(): void {
    const { bonus, maxBonus } = this.model();
    const isCorrect = !!bonus && bonus > 0 && Number.isInteger(bonus) && bonus <= maxBonus;
    this.find({ maxBonusIsNotCorrect: !isCorrect });
  }

  private find(findings: Partial<Findings>): void {
    this.form.update((form) => ({ ...form, ...findings }));
  }

  /** Also when the signal keeps its value, as the field may hold more than it. */
  private showInField(text: string): void {
    this.inputPhone.set(text);
    const field = this.inputField();
    if (field) {
      field.value = text;
    }
  }
}

/** The digits of a text that may be a phone number; of any other text none. Copied ones bring invisible marks. */
function phoneDigits(text: string): string {
  return /[^\d\s()+\p{Cf}\p{Pd}\u2212]/u.test(text) ? '' : text.replace(/\D/g, '');
}
