import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { MaskitoDirective } from '@maskito/angular';
import type { MaskitoOptions } from '@maskito/core';
import { AlertService } from '../../core/alert/alert.service';
import { oneRun } from '../../core/one-run';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { CODE_WAIT_SECONDS, secondsSince, SignInService } from '../sign-in.service';

export const CODE_LENGTH = 3;
const DIALOG_CLOSING_MS = 400;

/** Takes the three digits of a confirmation code, and asks for another one once the wait is over. */
@Component({
  selector: 'app-confirmation-code',
  imports: [IonButton, MaskitoDirective],
  templateUrl: './confirmation-code.component.html',
  styleUrls: ['../sign-in-sheet.scss', './confirmation-code.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConfirmationCodeComponent {
  private readonly signIn = inject(SignInService);
  private readonly alerts = inject(AlertService);

  readonly phone = input.required<string>();
  /** When the last code was sent; the next one may be asked for a minute later. */
  readonly authTimeMs = input<string>();
  /** Whether the last code has grown too old, so that another one may be asked for at once. */
  readonly isExpired = input(false, { transform: booleanAttribute });
  /** The digits typed so far. */
  readonly passcode = model('');
  /** The buyer has pressed the keyboard's own button. */
  readonly submitted = output<void>();

  protected readonly places = Array.from({ length: CODE_LENGTH }, (_, place) => place);
  protected readonly mask: MaskitoOptions = { mask: [/\d/, ' ', /\d/, ' ', /\d/] };
  protected readonly inputCode = computed(() => [...this.passcode()].join(' '));
  protected readonly codeChannel = inject(VariablesStateService).getVariable(
    'mobile.confirmation-code.channel',
    'введите код из SMS',
  );

  /** The time from which another code may be asked for. */
  private readonly waitEnd = linkedSignal(() => {
    if (this.isExpired() || this.signIn.isCodeInDoubt()) {
      return 0;
    }
    const age = secondsSince(this.authTimeMs()) ?? 0;
    return Date.now() + (CODE_WAIT_SECONDS - (age < CODE_WAIT_SECONDS ? age : 0)) * 1000;
  });
  private readonly now = signal(Date.now());
  /** Read off the clock, as phones stop an app's timers while the buyer looks for the SMS. */
  protected readonly intervalCounter = computed(() =>
    Math.min(CODE_WAIT_SECONDS, Math.ceil((this.waitEnd() - this.now()) / 1000)),
  );
  protected readonly showTimer = computed(() => this.intervalCounter() > 0);

  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  constructor() {
    const ticking = setInterval(() => this.now.set(Date.now()), 1000);
    inject(DestroyRef).onDestroy(() => clearInterval(ticking));
  }

  focus(): void {
    this.field().nativeElement.focus();
  }

  /** A wrong code: tells why and lets the buyer type again. */
  refuse(error: unknown): void {
    this.passcode.set('');
    void this.alerts.error(error).then(() => this.focusAfterDialog());
  }

  /** A dialog on its way out takes the focus back to where it came from. */
  focusAfterDialog(): void {
    setTimeout(() => this.focus(), DIALOG_CLOSING_MS);
  }

  protected read(text: string): void {
    this.passcode.set(text.replace(/\D/g, ''));
  }

  /** A tap anywhere goes on typing where the buyer stopped. */
  protected moveToEnd(field: HTMLInputElement): void {
    field.setSelectionRange(field.value.length, field.value.length);
  }

  protected readonly getConfirmCode = oneRun(async () => {
    try {
      await this.signIn.requestCode(this.phone());
      this.now.set(Date.now());
      this.waitEnd.set(Date.now() + CODE_WAIT_SECONDS * 1000);
      this.passcode.set('');
      this.focus();
    } catch (error) {
      void this.alerts.error(error);
    }
  });
}
