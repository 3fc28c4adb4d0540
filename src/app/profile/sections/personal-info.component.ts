/*
 * Lets the buyer edit his own data and merges his edits with what the backend holds by the time he
 * saves. `openInfo` copies the loaded buyer into the `info` signal, and the inputs change it
 * through `change`. `saveInfo` checks the form, fetches the buyer afresh, merges the two against
 * the record the form was opened with, and sends the result. A reload then refills the form
 * through the effect in the constructor. `sent` outlives a failed try, so that the next one can
 * tell the buyer's own earlier changes from those made elsewhere.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ApiService } from '../../backend/api.service';
import type { BuyerInfo } from '../../backend/types/buyer';
import { AlertService } from '../../core/alert/alert.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { BirthdayDateSettingsService } from '../../core/buyer/birthday-date-settings.service';
import {
  type BuyerField,
  emailComplaint,
  MISSING_FIELDS,
  missingFields,
  shownFields,
} from '../../core/buyer/buyer-form';
import { ChildrenFieldComponent } from '../../core/buyer/children-field.component';
import { DateFieldComponent } from '../../core/buyer/date-field.component';
import { GenderFieldComponent, type GenderOption } from '../../core/buyer/gender-field.component';
import {
  CHILD_NUMBERS,
  ProfileCommonService,
  type ProfileInfo,
} from '../../core/buyer/profile-common.service';
import { MainPageUpdateService } from '../../core/main-page/main-page-update.service';
import { escapeMarkup } from '../../core/markup/escape-markup';
import { oneRun } from '../../core/one-run';
import { PhonePipe } from '../../core/phones/phone.pipe';
import { ValidateService } from '../../core/phones/validate.service';
import { OrderParamsUserInfoStateService } from '../../ordering/contact/order-params-user-info-state.service';
import type { ProfileLayout } from '../body/profile-layout';
import type { BuyerInfoModel } from '../profile-view.loader';
import {
  childrenFields,
  findChild,
  getSaveInfoPayload,
  leaveOpen,
  withNewChildren,
  withNews,
} from './buyer-update';

const GENDERS: GenderOption[] = [
  { value: 'male', label: 'Мужчина', action: 'male' },
  { value: 'female', label: 'Женщина', action: 'female' },
];

/** The buyer's own data as a form, and the way to delete his account. */
@Component({
  selector: 'app-personal-info',
  imports: [
    AsyncPipe,
    ChildrenFieldComponent,
    DateFieldComponent,
    GenderFieldComponent,
    IonButton,
    IonCheckbox,
    IonInput,
    IonSpinner,
    PhonePipe,
  ],
  templateUrl: './personal-info.component.html',
  styleUrl: './personal-info.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PersonalInfoComponent {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly validate = inject(ValidateService);
  private readonly common = inject(ProfileCommonService);
  private readonly orderContact = inject(OrderParamsUserInfoStateService);
  private readonly birthdays = inject(BirthdayDateSettingsService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);

  readonly data = input.required<BuyerInfoModel>();
  readonly layout = input.required<ProfileLayout>();
  readonly closed = output<void>();
  readonly removeProfile = output<void>();

  protected readonly fields = shownFields(this.appSettings);
  protected readonly hasReceipts = this.appSettings.form_electronic_receipt_enabled;
  protected readonly showIsRefusedReceiveMessages = this.appSettings.show_is_refused_receive_messages;
  protected readonly genders = GENDERS;
  protected readonly birthdayDateSettings = this.birthdays.birthdayDateSettings;

  /**
   * Undefined, whatever its type says, until the first `openInfo`; nothing may read its fields
   * before that.
   */
  protected readonly info = signal<ProfileInfo>(undefined!);
  /** Who has once agreed to receipts by mail can't take it back here. */
  protected readonly isForbiddenChangeElectronicReceipt = computed(
    () => !!this.data().info()?.is_agreed_receive_electronic_receipt,
  );
  /**
   * Without the right to change it, a date that is already there is locked. A missing one can
   * still be chosen, unless the layout locks that too.
   */
  protected readonly isBirthDateLocked = computed(
    () =>
      !this.info().canChangeBirthDate &&
      (this.layout().locksMissingBirthDate || !this.birthdayDateSettings.birthDateNotSelected),
  );

  /** What the buyer last wanted saved, until the form shows what became of it. */
  private sent?: ProfileInfo;

  constructor() {
    // Also when a save that was begun before the form was opened again has changed them.
    effect(() => {
      // Read only to make the effect depend on it. `openInfo` runs untracked, so signals it reads
      // on its way don't refill the form and wipe what is being typed.
      this.data().info();
      untracked(() => this.openInfo());
    });
  }

  /** Fills the form anew: what wasn't saved is gone. */
  openInfo(): void {
    const info = { ...this.common.setInputData(this.data().info()!) };
    this.birthdays.setBirthdayDateSettings();
    // Set before `info`, so that whatever is recomputed when that signal changes already finds the
    // new flag.
    this.birthdayDateSettings.birthDateNotSelected = !info.birthDate;
    // A missing date is filled with the latest one allowed, as a proposal for the picker;
    // `withChosenDate` takes it out again before saving.
    this.info.set({ ...info, birthDate: info.birthDate || this.birthdayDateSettings.maxBirthdayDate });
  }

  /**
   * Makes a new object each time, because a signal set to the same object would notify nobody.
   */
  protected change(changes: Partial<ProfileInfo>): void {
    this.info.update((info) => ({ ...info, ...changes }));
  }

  protected async filterInputOnlyLetters(field: 'name' | 'surname', { target }: Event): Promise<void> {
    const input = target as HTMLIonInputElement;
    // A cleared input may hold null or undefined, which `String` alone would turn into the words
    // 'null' or 'undefined'.
    this.change({ [field]: await this.validate.filterInputOnlyLetters(String(input.value ?? ''), input) });
  }

  protected star(field: BuyerField): string {
    return this.fields[field]?.isRequired ? '*' : '';
  }

  /**
   * Merges three states: `known`, with which the form was opened, `fresh`, which the backend holds
   * now, and `info`, which the buyer wants. A complaint about the form ends the run before
   * anything is requested.
   */
  protected readonly saveInfo = oneRun(async (): Promise<void> => {
    const info = this.withChosenDate();
    // Nobody can fill in a date that is locked.
    const missing = missingFields(info, this.fields).filter(
      (field) => field !== 'birthDate' || !this.isBirthDateLocked(),
    );
    // Missing fields come first; the email is looked at only when nothing is missing. Its check is
    // told whether receipts are both offered and agreed to.
    const complaint = missing.length
      ? MISSING_FIELDS
      : emailComplaint(info.email, this.hasReceipts && info.isAgreedReceiveElectronicReceipt, this.validate);
    if (complaint) {
      void this.alerts.alert('', complaint);
      return;
    }
    try {
      // Taken before the first wait, since a reload in the meantime could replace it, and the
      // edits must be compared with what the form started from.
      const known = this.data().info()!;
      const fresh = await this.api.buyerInfo(true);
      const [opened, now] = [known, fresh].map((buyer) => this.common.setChildren(buyer));
      // If the form opened without children, Пётр was added here and Лев on another phone, this
      // gives Лев and Пётр.
      const children = withNewChildren(info.children, opened!, now!, this.sent?.children);
      // The backend has a fixed number of slots for children. Stopping here sends nothing and
      // leaves `sent` as it was; the buyer is told the names that his own form doesn't show.
      if (children.length > CHILD_NUMBERS.length) {
        const others = children.filter((child) => !findChild(info.children, child));
        this.tellTooMany(others.map(({ name }) => name));
        return;
      }
      // Takes backend records through the same conversion as the form, so that null against an
      // empty text, for instance, doesn't count as a change.
      const asKnown = (buyer: BuyerInfo) => getSaveInfoPayload(this.common.setInputData(buyer), buyer);
      const sent = this.sent && getSaveInfoPayload(this.sent, known);
      const before = asKnown(fresh);
      const payload = withNews(getSaveInfoPayload(info, known), asKnown(known), before, sent);
      // Set before the request, because the backend may save the data even if its answer is lost.
      // The next try then doesn't take these values for changes made elsewhere.
      this.sent = info;
      // The children's fields are spread last and replace those of the payload. `withNews` decides
      // field by field and could mix two children in one slot, whereas `children` was merged child
      // by child.
      const { bonus_amount } = await this.api.buyerUpdate({
        ...leaveOpen(payload, before, fresh),
        ...childrenFields(children, fresh),
      });
      this.mainPageUpdate.updateSoon();
      // If the reload fails, `sent` is kept and no success is announced, as the form may still
      // show the old record.
      if (await this.reload()) {
        this.sent = undefined;
        this.confirmSaved(bonus_amount);
      }
    } catch (error) {
      void this.alerts.error(error);
    }
  });

  /** Whether the form shows what the backend has now; the loader tells the buyer when it doesn't. */
  private async reload(): Promise<boolean> {
    try {
      await this.data().reload();
    } catch {
      return false;
    }
    // Runs after the reload, so that the order gets the names as the backend now has them.
    if (this.layout().renamesOrders) {
      this.updateNamesInCart();
    }
    return true;
  }

  private tellTooMany(others: string[]): void {
    // The names are free text that someone typed, so they are escaped before they go into the
    // message.
    void this.alerts.alert(
      'Профиль не сохранён',
      `С другого телефона уже добавили: ${escapeMarkup(others.join(', '))}. Вместе детей больше четырёх, и все не поместятся. Уберите кого-нибудь из списка и сохраните ещё раз.`,
    );
  }

  private confirmSaved(bonus: number | undefined): void {
    // A bonus of 0 counts as none and gives the plain message, just like a missing one.
    void (bonus
      ? this.alerts.alert('Поздравляем', `Вам начислено ${bonus} бонусов`)
      : this.alerts.alert('Обновление профиля', 'Профиль обновлен'));
  }

  private updateNamesInCart(): void {
    const [name, surname] = [this.data().name(), this.data().surname()];
    // An empty name or surname leaves the one in the order as it is.
    if (name) {
      this.orderContact.setName(name);
    }
    if (surname) {
      this.orderContact.setSurname(surname);
    }
  }

  /** A date that only the picker has proposed isn't the buyer's. */
  private withChosenDate(): ProfileInfo {
    // Returns a copy and leaves the signal alone, so the picker goes on showing its proposal while
    // the checks and the payload see an empty date.
    const info = this.info();
    return this.birthdayDateSettings.birthDateNotSelected ? { ...info, birthDate: '' } : info;
  }
}
