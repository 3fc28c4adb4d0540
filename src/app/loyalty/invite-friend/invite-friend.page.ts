/*
 * Receives the buyer's referral data as a model of signals and shares the code through the device.
 * The message is the `sms_invite_text` setting with the code put in, made anew at each call, so it
 * follows the signal's present value.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { LinkyHtmlExtPipe } from '../../core/pipes/linky-html-ext.pipe';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { ShareDevice } from '../../platform/share-device';
import type { InviteFriendData } from './invite-friend.loader';

/** The buyer's referral code, to be passed on to friends. */
@Component({
  selector: 'app-invite-friend',
  imports: [FooterButtonComponent, IonContent, LinkyHtmlExtPipe, PageHeaderComponent, VarTextPipe],
  templateUrl: './invite-friend.page.html',
  styleUrl: './invite-friend.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InviteFriendPage {
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly share = inject(ShareDevice);

  /**
   * Reading a required input before Angular has set it throws, so the constructor is too early for
   * it.
   */
  readonly data = input.required<InviteFriendData>();

  /**
   * A rejected share is swallowed, so the promise doesn't tell the caller whether the code went
   * out.
   */
  async shareCode(): Promise<void> {
    const code = this.data().referral_code();
    // The replacement is a function so that `$` in a code stays literal: given as a plain string,
    // the code 'A$&B' would come out as 'A{{code}}B'. A text without the placeholder is shared
    // unchanged.
    const text = this.appSettings.sms_invite_text.replaceAll('{{code}}', () => code);
    // A phone that can't share is no news to the buyer.
    await this.share.share({ title: 'Приглашение', text }).catch(() => false);
  }
}
