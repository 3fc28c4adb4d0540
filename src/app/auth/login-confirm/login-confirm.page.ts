/*
 * Takes the code sent to a phone number and tries to sign in with it. When signing in answers
 * false, the same code registers a new buyer, either at once or through the registration form,
 * depending on the app settings. The sheet closes with true after success and with undefined
 * otherwise, while a refused code keeps it open for another try. Since the sheet may be closed
 * during a request, the steps after each request check whether it still exists.
 */
import { AsyncPipe } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { focusSoon } from '../../core/focus-soon';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { ModalSwipeToCloseDirective } from '../../core/sheets/modal-swipe-to-close.directive';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { SheetHeaderComponent } from '../../core/ui/sheet-header.component';
import { PhonePipe } from '../../core/phones/phone.pipe';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { SignInService } from '../sign-in.service';
import { stepBehind } from '../step-behind';
import { CODE_LENGTH, ConfirmationCodeComponent } from './confirmation-code.component';
import { SheetBase } from '../../core/sheets/sheet-base';

/** The sheet that takes the confirmation code and signs the buyer in, or registers a new one. */
@Component({
  selector: 'app-login-confirm-page',
  imports: [
    AsyncPipe,
    ConfirmationCodeComponent,
    FooterButtonComponent,
    IonContent,
    ModalSwipeToCloseDirective,
    PhonePipe,
    SheetHeaderComponent,
    VarTextPipe,
  ],
  template: `
    <app-sheet-header
      id="confirm-login-modal-page"
      [title]="'login-confirm.registration-label-enter' | var_text"
    />
    <ion-content appModalSwipeToClose [viewWillEnterEvent]="viewWillEnterEvent$">
      <div class="page-body">
        <p class="phone">{{ phone() | phone | async }}</p>
        <app-confirmation-code
          [phone]="phone()"
          [authTimeMs]="authTimeMs()"
          [(passcode)]="passcode"
          (submitted)="loginConfirm()"
        />
      </div>
    </ion-content>
    <app-footer-button
      id="confirm-login-button"
      [disabled]="passcode().length !== codeLength"
      [busy]="loginConfirm.running()"
      (action)="loginConfirm()"
    >
      Войти
    </app-footer-button>
  `,
  styleUrl: '../sign-in-sheet.scss',
  styles: `
    .phone {
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginConfirmPage extends SheetBase<true> {
  private readonly signIn = inject(SignInService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly nav = inject(NavService);
  private readonly destroyRef = inject(DestroyRef);

  /** Digits, calling code included. */
  readonly phone = input.required<string>();
  readonly authTimeMs = input<string>();
  readonly isFromOrder = input(false);
  /**
   * Bound both ways to the code field: typing fills it, and a refusal or a newly requested code
   * empties it there.
   */
  protected readonly passcode = signal('');
  protected readonly codeLength = CODE_LENGTH;

  private readonly codeField = viewChild.required(ConfirmationCodeComponent);

  constructor() {
    super();
    // The field is looked up inside the callback, because a required view child cannot be read
    // before the view has been created.
    focusSoon(() => this.codeField().focus());
  }

  protected readonly loginConfirm = oneRun(async () => {
    const code = this.passcode();
    // The keyboard's own button comes here too, past the disabled state of the footer button, so
    // the length is checked again.
    if (code.length !== CODE_LENGTH) {
      return;
    }
    try {
      // A false from login leads on to registration, whereas a thrown error skips it and ends in
      // the catch block.
      const isSignedIn = (await this.signIn.login(this.phone(), code)) || (await this.authRegister(code));
      // False becomes undefined, so the opener sees a failed registration and a closed sheet as
      // the same outcome.
      await this.dismiss(isSignedIn || undefined);
    } catch (error) {
      // Whoever has closed the sheet meanwhile has changed his mind.
      if (!this.destroyRef.destroyed) {
        // Empties the field, shows the error and gives the focus back after the dialog.
        this.codeField().refuse(error);
      }
    }
  });

  /** Resolves with whether the new buyer is signed in. */
  private async authRegister(code: string): Promise<boolean> {
    // The sheet was closed while login was still running, so no account may be created and no form
    // opened any more.
    if (this.destroyRef.destroyed) {
      return false;
    }
    const phone = this.phone();
    // With the profile form switched off, phone and code are all that is sent, and a register call
    // that doesn't throw counts as signed in.
    if (!this.appSettings.show_registration_profile) {
      await this.signIn.register({ phone, code }, true);
      return true;
    }
    stepBehind(this.modal);
    const answer = await this.nav.openModal('RegistrationPage', { phone, code });
    // The form closes with true after success and without a value when it is cancelled, so
    // anything but true means not signed in.
    return answer === true;
  }
}
