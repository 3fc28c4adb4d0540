/*
 * Collects a new buyer's profile and registers him with the code he has just confirmed. Each field
 * has its own signal, and the computed form joins them for the check of missing fields, for the
 * marks and for the request. Sending goes from clickNext to register; if the backend refuses,
 * isRegistered tries to sign in, which shows whether an earlier try went through or the code has
 * expired. In the latter case a new code is asked for, and it replaces the first one in the next
 * try. The sheet closes with true once the buyer is signed in.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { isConnectionLost } from '../../backend/types/api-response';
import type { BonusAnswer, Gender, RegistrationRequest } from '../../backend/types/buyer';
import { AlertService } from '../../core/alert/alert.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import {
  type BuyerField,
  type BuyerForm,
  emailComplaint,
  MISSING_FIELDS,
  missingFields,
  shownFields,
} from '../../core/buyer/buyer-form';
import { BirthdayDateSettingsService } from '../../core/buyer/birthday-date-settings.service';
import { ChildrenFieldComponent } from '../../core/buyer/children-field.component';
import { DateFieldComponent } from '../../core/buyer/date-field.component';
import { GenderFieldComponent, type GenderOption } from '../../core/buyer/gender-field.component';
import { oneRun } from '../../core/one-run';
import type { ChildInfo } from '../../core/buyer/profile-common.service';
import { ModalSwipeToCloseDirective } from '../../core/sheets/modal-swipe-to-close.directive';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { SheetHeaderComponent } from '../../core/ui/sheet-header.component';
import { PhonePipe } from '../../core/phones/phone.pipe';
import { ValidateService } from '../../core/phones/validate.service';
import { CODE_LENGTH, ConfirmationCodeComponent } from '../login-confirm/confirmation-code.component';
import { SignInService } from '../sign-in.service';
import { childrenFields } from './children-fields';
import { SheetBase } from '../../core/sheets/sheet-base';

const GENDERS: GenderOption[] = [
  { value: 'male', label: 'Мужчина', id: 'registration-modal-page-gender-male-select' },
  { value: 'female', label: 'Женщина', id: 'registration-modal-page-gender-female-select' },
];

/** The form that a new buyer fills in once, after his confirmation code. */
@Component({
  selector: 'app-registration-page',
  imports: [
    AsyncPipe,
    ChildrenFieldComponent,
    ConfirmationCodeComponent,
    DateFieldComponent,
    FooterButtonComponent,
    GenderFieldComponent,
    IonButton,
    IonCheckbox,
    IonContent,
    IonInput,
    ModalSwipeToCloseDirective,
    PhonePipe,
    SheetHeaderComponent,
  ],
  templateUrl: './registration.page.html',
  styleUrls: ['../sign-in-sheet.scss', './registration.page.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegistrationPage extends SheetBase<true> {
  private readonly validate = inject(ValidateService);
  private readonly alerts = inject(AlertService);
  private readonly signIn = inject(SignInService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly birthdays = inject(BirthdayDateSettingsService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly phone = input.required<string>();
  /** The confirmation code that the buyer has already proved to have. */
  readonly code = input.required<string>();
  /**
   * Read once when the sheet is created: which fields are shown and required stays the same while
   * the buyer fills them in.
   */
  protected readonly fields = shownFields(this.appSettings);
  protected readonly hasReceipts = this.appSettings.form_electronic_receipt_enabled;
  protected readonly genders = GENDERS;
  protected readonly birthdayDateSettings = this.birthdays.birthdayDateSettings;

  protected readonly name = signal('');
  protected readonly surname = signal('');
  protected readonly birthDate = signal('');
  protected readonly gender = signal<Gender | null>(null);
  protected readonly email = signal('');
  protected readonly referralCode = signal<string | null>(null);
  protected readonly children = signal<readonly ChildInfo[]>([]);
  /**
   * Starts ticked where electronic receipts are on offer and false where they are not.
   */
  protected readonly isElectronicReceipt = signal(this.hasReceipts);
  /** Whether the code has grown too old while the form was filled in; then a new one is asked for. */
  protected readonly needsNewCode = signal(false);
  protected readonly newCode = signal('');

  /**
   * Optional, as the field for a new code need not be on the page; clickNext therefore focuses it
   * with a question mark.
   */
  private readonly codeField = viewChild(ConfirmationCodeComponent);

  /**
   * The birthday signal starts with a preset date. As long as birthDateNotSelected holds, the form
   * reports an empty string, so that a required birthday counts as missing and the preset is not
   * sent.
   */
  private readonly form = computed<BuyerForm>(() => ({
    name: this.name(),
    surname: this.surname(),
    birthDate: this.birthdayDateSettings.birthDateNotSelected ? '' : this.birthDate(),
    gender: this.gender(),
    email: this.email(),
    referralCode: this.referralCode(),
    children: this.children(),
  }));
  protected readonly hasData = computed(() => {
    // The children are left out because even an empty array is truthy and would make the form look
    // filled in from the start.
    const { children: _, ...data } = this.form();
    return Object.values(data).some(Boolean);
  });
  /**
   * Keeps an untouched form free of marks. After the first try the marks follow the input and
   * disappear as the fields are corrected.
   */
  private readonly wasSent = signal(false);
  /** What keeps the form from being sent; marked once the buyer has tried. */
  protected readonly faulty = computed<BuyerField[]>(() =>
    this.wasSent()
      ? [...missingFields(this.form(), this.fields), ...(this.emailComplaint() ? ['email' as const] : [])]
      : [],
  );
  /**
   * The receipt counts here when it is both offered and ticked. The function called inside is the
   * imported one, not this signal.
   */
  private readonly emailComplaint = computed(() =>
    emailComplaint(this.email(), this.hasReceipts && this.isElectronicReceipt(), this.validate),
  );
  /**
   * Matters after a new code has been asked for; until then the confirmed code serves and nothing
   * is missing.
   */
  protected readonly isCodeMissing = computed(
    () => this.needsNewCode() && this.newCode().length !== CODE_LENGTH,
  );

  constructor() {
    super();
    // Comes before the next line, which takes the starting date from these settings.
    this.birthdays.setBirthdayDateSettings();
    this.birthDate.set(this.birthdayDateSettings.maxBirthdayDate);
  }

  protected async readName(field: 'name' | 'surname', { target }: Event): Promise<void> {
    const input = target as HTMLIonInputElement;
    // The parameter names the signal to fill, so one handler serves both the name and the surname.
    this[field].set(await this.validate.filterInputOnlyLetters(String(input.value ?? ''), input));
  }

  protected star(field: BuyerField): string {
    return this.fields[field]?.isRequired ? '*' : '';
  }

  /** The toolkit's own classes for a field that needs another look. */
  protected marks(field: BuyerField): string {
    return this.faulty().includes(field) ? 'ion-touched ion-invalid' : '';
  }

  protected async cancelRegistration(): Promise<void> {
    await this.dismiss();
  }

  protected readonly clickNext = oneRun(async () => {
    // Set before the checks, so that a form they turn down shows its marks behind the dialog.
    this.wasSent.set(true);
    // Missing fields come first: with an empty required name and a faulty email the dialog speaks
    // of the missing fields, though both are marked.
    const complaint = missingFields(this.form(), this.fields).length ? MISSING_FIELDS : this.emailComplaint();
    if (complaint) {
      // Scrolling waits for the dialog's promise, so the page doesn't move behind it. Returning
      // here keeps an incomplete form from being sent.
      void this.alerts.alert('', complaint).then(() => this.showFirstFaulty());
      return;
    }
    try {
      const answer = await this.register();
      // The sheet closes before the congratulations, which are not awaited and appear over
      // whatever lies beneath.
      await this.dismiss(true);
      if (answer) {
        void this.congratulate(answer);
      }
    } catch (error) {
      // Whoever has closed the form meanwhile has changed his mind.
      if (!this.destroyRef.destroyed) {
        // If the failure has brought up the field for a new code, the focus goes there after the
        // dialog; otherwise nothing is focused.
        void this.alerts.error(error).then(() => this.codeField()?.focusAfterDialog());
      }
    }
  });

  /** Resolves with nothing when the buyer was only signed in: what an earlier try has brought him, nobody knows. */
  private async register(): Promise<BonusAnswer | undefined> {
    // The children are taken out of the form because the request has no list for them:
    // childrenFields spreads them over numbered fields.
    const { children, ...form } = this.form();
    // A newly typed code wins over the confirmed one; while newCode is an empty string, the ||
    // falls back to the code the sheet was opened with.
    const buyer: RegistrationRequest = {
      phone: this.phone(),
      code: this.newCode() || this.code(),
      ...form,
      isElectronicReceipt: this.isElectronicReceipt(),
      ...childrenFields(children),
    };
    try {
      return await this.signIn.register(buyer, false);
    } catch (error) {
      // A lost connection says nothing about the buyer and is passed on at once. After any other
      // error signing in is tried, and if that works, the result is undefined: clickNext closes
      // with true but has no bonus to announce.
      if (!isConnectionLost(error) && (await this.isRegistered(buyer))) {
        return undefined;
      }
      // The buyer gets to see the error of the registration, not that of the sign-in tried after
      // it.
      throw error;
    }
  }

  /**
   * Whether an earlier try did register the buyer and only its answer was lost. Signing in tells, and
   * it tells whether the code is still good.
   */
  private async isRegistered({ phone, code }: RegistrationRequest): Promise<boolean> {
    try {
      // A plain false means that the code was accepted but no such buyer exists, so the form stays
      // as it is and the same code serves again.
      return await this.signIn.login(phone, code);
    } catch (error) {
      // A refusal other than a lost connection is taken to mean that the code no longer works.
      // After a mere connection loss the code is kept, as nothing has been learned about it.
      if (!isConnectionLost(error)) {
        this.needsNewCode.set(true);
        // Emptying it matters when the refused code was itself a new one: isCodeMissing turns true
        // again until another full code is typed.
        this.newCode.set('');
      }
      return false;
    }
  }

  private async congratulate({ bonus_amount }: BonusAnswer): Promise<void> {
    // A bonus of 0, like a missing one, brings no message.
    if (bonus_amount) {
      await this.alerts.alert('Поздравляем', `Вам начислено ${bonus_amount} бонусов`);
    }
    // Each dialog is awaited, so the two messages come one after the other. A referral code that
    // is null or empty is passed over.
    if (this.referralCode()) {
      await this.alerts.alert('', 'Промокод успешно применен');
    }
  }

  private showFirstFaulty(): void {
    // Finds the first marked element in document order, whether marks gave it the class or a child
    // component uses its own. Without a match nothing scrolls.
    this.host
      .querySelector('.invalid, .ion-invalid')
      ?.scrollIntoView({ block: 'center', behavior: 'smooth' });
  }
}
