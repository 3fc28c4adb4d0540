/*
 * Takes a phone number in the format of the chosen country, requests a code for it and opens the
 * code page on top. On opening it picks a country from the known list, or loads the list if there
 * is none, and meanwhile looks for a recent request to continue. Both a tap on the button and such
 * a request end in confirm, where the first to arrive wins. The phone format lives in
 * ValidateService, so a change of country reaches the mask, the placeholder and the validity check
 * through its signals.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { MaskitoDirective } from '@maskito/angular';
import { chevronDown } from 'ionicons/icons';
import type { CountryInfo } from '../../backend/types/main-page';
import { AlertService } from '../../core/alert/alert.service';
import { focusSoon } from '../../core/focus-soon';
import { NavService } from '../../core/nav/nav.service';
import { ModalSwipeToCloseDirective } from '../../core/sheets/modal-swipe-to-close.directive';
import { STORAGE_KEYS } from '../../core/storage/storage-keys';
import { StorageService } from '../../core/storage/storage.service';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { SheetHeaderComponent } from '../../core/ui/sheet-header.component';
import { phoneFormat, toInputMask } from '../../core/phones/phone-format';
import { ionInput, phoneMask } from '../../core/phones/phone-mask';
import { ValidateService } from '../../core/phones/validate.service';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { type AuthRestriction, SignInService } from '../sign-in.service';
import { stepBehind } from '../step-behind';
import { LoginSelectComponent } from './login-select.component';
import { SheetBase } from '../../core/sheets/sheet-base';

/** How long "Далее" rests after each tap, whatever becomes of the request. */
const NEXT_DELAY_MS = 5000;

/** The sheet where every sign-in begins: takes the phone number and has a code sent to it. */
@Component({
  selector: 'app-login-page',
  imports: [
    FooterButtonComponent,
    IonContent,
    IonIcon,
    IonInput,
    LoginSelectComponent,
    MaskitoDirective,
    ModalSwipeToCloseDirective,
    SheetHeaderComponent,
    VarTextPipe,
  ],
  templateUrl: './login.page.html',
  styleUrls: ['../sign-in-sheet.scss', './login.page.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPage extends SheetBase<true> implements OnInit {
  private readonly validate = inject(ValidateService);
  private readonly signIn = inject(SignInService);
  private readonly storage = inject(StorageService);
  private readonly alerts = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly destroyRef = inject(DestroyRef);

  readonly isFromOrder = input(false);
  protected readonly countriesInfo = this.validate.countriesInfo;
  protected readonly selectedCountry = signal<CountryInfo | undefined>(undefined);
  protected readonly inputPhone = signal('');
  protected readonly showSelectComponent = signal(false);
  protected readonly disableNextButton = signal(false);
  protected readonly isAsking = signal(false);
  /**
   * Follows the shared format: once selectCountry sets another one, the field gets its new mask
   * without further calls.
   */
  protected readonly mask = computed(() =>
    phoneMask(toInputMask(this.validate.phone_mask()), this.validate.isCountryRussia()),
  );
  protected readonly placeholder = computed(() => this.validate.phone_mask() || 'Enter your number');
  protected readonly isPhoneValid = computed(() => this.validate.validate(this.inputPhone()));
  /**
   * A valid number is not enough while the button rests after a tap.
   */
  protected readonly isNextReady = computed(() => this.isPhoneValid() && !this.disableNextButton());
  protected readonly maskedField = ionInput;
  protected readonly chevronIcon = chevronDown;

  private readonly field = viewChild.required(IonInput);
  /** Whether the code page has taken over. */
  private isHandedOver = false;

  constructor() {
    super();
    // The focus comes with a delay, and by then a recent request may have opened the code page;
    // the keyboard must not open for the sheet behind it.
    focusSoon(() => this.isHandedOver || this.field().setFocus());
  }

  ngOnInit(): void {
    // Runs first because it sets selectedCountry from the countries already known; if that leaves
    // it undefined, the list was empty and has to be loaded.
    this.selectCountry();
    if (!this.selectedCountry()) {
      void this.loadCountries();
    }
    // Not awaited, so the buyer can type while the earlier request is looked up.
    void this.checkAuthTimeMsToGoConfirm();
  }

  /** Empties the field, as another country writes its numbers another way. */
  protected selectCountry(code = this.validate.countryCode()): void {
    // An unknown code falls back to the first country: with Russia and Belarus listed, 'KZ' gives
    // Russia. An empty list gives undefined, which the else branch handles.
    const country = this.countriesInfo().find((info) => info.code === code) ?? this.countriesInfo()[0];
    this.inputPhone.set('');
    this.showSelectComponent.set(false);
    if (country) {
      void this.storage.set(STORAGE_KEYS.country, country);
      this.validate.setPhoneMask(phoneFormat(country));
      this.validate.setCountryCode(country.code);
      this.selectedCountry.set(country);
    } else {
      this.validate.getPhoneMask(); // Settles on the usual format.
    }
  }

  protected async clickNext(): Promise<void> {
    // The mask's signs are dropped: '+7 (900) 123-45-67' becomes '79001234567'.
    const phone = this.inputPhone().replace(/\D/g, '');
    this.isAsking.set(true);
    this.disableNextButton.set(true);
    // Counted from the tap, not from the answer, so a request that fails quickly doesn't free the
    // button early.
    setTimeout(() => this.disableNextButton.set(false), NEXT_DELAY_MS);
    try {
      // The busy state ends with the request itself. Clearing it after confirm would keep it on
      // for as long as the code page is open.
      const authTimeMs = await this.signIn.requestCode(phone).finally(() => this.isAsking.set(false));
      await this.confirm({ phone, authTimeMs });
    } catch (error) {
      // A second request may fail after the first has led on, or after the buyer has left.
      if (!this.isHandedOver && !this.destroyRef.destroyed) {
        await this.alerts.error(error);
      }
    }
  }

  protected async showAgreement(event: Event): Promise<void> {
    // Stops the tapped element's own action, so that the agreement opens as a sheet instead.
    event.preventDefault();
    await this.nav.openModal('AgreementPage');
  }

  /** Without them, the usual format serves. */
  private async loadCountries(): Promise<void> {
    try {
      await this.signIn.loadCountries();
    } catch (error) {
      console.warn('[LoginPage] no countries', error);
      return;
    }
    // Both values must be read before selectCountry, which empties the field and may replace the
    // format.
    const typed = this.inputPhone();
    const format = this.validate.phone_mask();
    this.selectCountry();
    // An unchanged format means the typed text still fits the mask, so it is put back. Under
    // another format the field stays empty.
    if (this.validate.phone_mask() === format) {
      this.inputPhone.set(typed);
    }
  }

  /** Whoever comes back soon after a code was sent goes on with that code. */
  private async checkAuthTimeMsToGoConfirm(): Promise<void> {
    const request = await this.signIn.freshRequest();
    if (request) {
      await this.confirm(request);
    }
  }

  /** Leaves the rest to the code page and closes with its outcome. */
  private async confirm(request: AuthRestriction): Promise<void> {
    // The button and the look-up for a recent request may both get here, and so may an answer that
    // comes after the sheet has closed. Without this check two code pages could open.
    if (this.isHandedOver || this.destroyRef.destroyed) {
      return;
    }
    // Set before the first await, so a second caller already finds it.
    this.isHandedOver = true;
    stepBehind(this.modal);
    const isSignedIn = await this.nav.openModal('LoginConfirmPage', {
      ...request,
      isFromOrder: this.isFromOrder(),
    });
    // This sheet closes even if the buyer gave up on the code page; the opener then gets undefined
    // instead of true.
    await this.dismiss(isSignedIn === true || undefined);
  }
}
