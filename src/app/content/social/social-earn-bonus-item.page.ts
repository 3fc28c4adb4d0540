import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { thumbsUp } from 'ionicons/icons';
import { SOCIAL_DONE } from '../../../editions/hosts';
import { ApiService } from '../../backend/api.service';
import { ApiSettingsService } from '../../backend/api-settings.service';
import { AuthService } from '../../backend/auth.service';
import type { ApiResponse } from '../../backend/types/api-response';
import { AlertService } from '../../core/alert/alert.service';
import { MainPageUpdateService } from '../../core/main-page/main-page-update.service';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { SocialBrowserService } from './social-browser.service';
import type { SocialEarnBonusItemModel } from './social-earn-bonus-item.loader';
import { SOCIAL_ICONS } from './social-icons';
import { SOCIAL_TASKS, type SocialOperation, type SocialStep } from './social-tasks';

/** OK's posting page ends with a button that closes it; once that is all there is left, the step is done. */
const LEAVE_WHEN_POSTED = `
  if (!document.querySelector('.button-pro') && document.querySelector('.js-confirm-widget-cancel')) {
    location.href = ${JSON.stringify(SOCIAL_DONE)};
  }`;

const isDone = (address: string) => address.includes(SOCIAL_DONE);

/** One task in a social network, step by step: sign in, join or publish, get the bonus. */
@Component({
  selector: 'app-feedback',
  imports: [
    BottomMenuComponent,
    IonButton,
    IonContent,
    IonIcon,
    IonSpinner,
    PageHeaderComponent,
    VarTextPipe,
  ],
  providers: [SocialBrowserService],
  templateUrl: './social-earn-bonus-item.page.html',
  styleUrl: './social-earn-bonus-item.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SocialEarnBonusItemPage implements Record<SocialOperation, () => Promise<unknown>> {
  private readonly api = inject(ApiService);
  private readonly apiSettings = inject(ApiSettingsService);
  private readonly auth = inject(AuthService);
  private readonly alerts = inject(AlertService);
  private readonly browser = inject(SocialBrowserService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly nav = inject(NavService);

  /** "group" or "post" */
  readonly type = input.required<string>();
  /** Of the group or the post. */
  readonly id = input.required<string>();
  readonly data = input.required<SocialEarnBonusItemModel>();

  /** What the network has let the buyer in with; kept for as long as this page lives. */
  private readonly token = { vk: signal(''), od: signal(''), fb: signal(''), inst: signal('') };

  protected readonly networks = computed(() => {
    const { is_type_vk, is_type_od, is_type_fb, is_type_inst } = this.data();
    const all = [
      { name: 'vk', isShown: is_type_vk(), icon: SOCIAL_ICONS.vkontakte },
      { name: 'od', isShown: is_type_od(), icon: SOCIAL_ICONS.odnoklassniki },
      { name: 'fb', isShown: is_type_fb(), icon: SOCIAL_ICONS.facebook },
      { name: 'inst', isShown: is_type_inst(), icon: SOCIAL_ICONS.instagram },
    ] as const;
    return all
      .filter(({ isShown }) => isShown)
      .map(({ name, icon }) => ({
        name,
        icon,
        task: SOCIAL_TASKS[this.type()]?.[name],
        isSignedIn: !!this.token[name](),
      }));
  });

  protected readonly bonus = computed(() =>
    this.type() === 'group' ? this.data().group_bonus() : this.data().post_bonus(),
  );

  protected readonly likeIcon = thumbsUp;

  private readonly taken = signal<SocialStep | undefined>(undefined);
  /** The step for which the backend is being asked. */
  protected readonly asking = computed(() =>
    this.claim.running() || this.signInVk.running() ? this.taken() : undefined,
  );

  private hasLeft = false;

  ionViewWillEnter(): void {
    this.hasLeft = false;
  }

  /** Leaves nothing open behind. */
  ionViewWillLeave(): void {
    this.hasLeft = true;
    void this.browser.close();
  }

  protected isEnabled({ when }: SocialStep, isSignedIn: boolean): boolean {
    return !when || isSignedIn === (when === 'signedIn');
  }

  protected async take(step: SocialStep): Promise<void> {
    const { run } = step;
    this.taken.set(step);
    try {
      await (run && this[run]());
    } catch (error) {
      void this.alerts.error(error);
    }
  }

  async authVk(): Promise<void> {
    const isRefused = (address: string) => /error_description=./.test(address);
    const codeIn = (address: string) => /#code=(.+)/.exec(address)?.[1];
    const end = await this.browser.follow(
      this.data().login_url(),
      (address) => isRefused(address) || !!codeIn(address),
    );
    const code = end && !isRefused(end) && codeIn(end);
    if (code) {
      await this.signInVk(code);
    }
  }

  async authOd(): Promise<void> {
    const tokenIn = (address: string) => /#access_token=([^&]+)&/.exec(address)?.[1];
    const end = await this.browser.follow(
      this.data().login_url(),
      (address) => address.includes('#error=access_denied') || !!tokenIn(address),
    );
    const token = end && tokenIn(end);
    if (token) {
      this.token.od.set(token);
    }
  }

  openGroupVk(): Promise<unknown> {
    return this.browser.open(this.data().group_url());
  }

  openGroupOd(): Promise<unknown> {
    return this.browser.open(this.data().group_url());
  }

  checkGroupJoinVk(): Promise<unknown> {
    const token = this.token.vk();
    return this.claim(() => this.api.socialVkGroupJoin({ social_id: this.id(), token }));
  }

  checkGroupJoinOd(): Promise<unknown> {
    const token = this.token.od();
    return this.claim(() => this.api.socialOdGroupJoin({ social_id: this.id(), token }));
  }

  /** The backend publishes it. */
  postVk(): Promise<unknown> {
    return this.claim(() => this.api.socialVkPost({ post_id: this.id(), token: this.token.vk() }));
  }

  async postOd(): Promise<void> {
    if (await this.browser.follow(this.data().wall_post_url(), isDone, LEAVE_WHEN_POSTED)) {
      await this.checkOdPost();
    }
  }

  checkOdPost(): Promise<unknown> {
    return this.claim(() => this.api.socialOdPost({ post_id: this.id(), token: this.token.od() }));
  }

  async postFb(): Promise<void> {
    const url = this.backendPage('social-facebook-post', { post_id: this.id() });
    if (await this.browser.follow(url, (address) => address.endsWith('dialog/share/submit'))) {
      await this.claim(() => this.api.socialFbPostApprove({ post_id: this.id() }));
    }
  }

  async openGroupFb(): Promise<void> {
    const url = this.backendPage('social-facebook-group-join', { social_id: this.id() });
    const isEnd = (address: string) => isDone(address) || address.includes('close_popup.php?reload=');
    if (await this.browser.follow(url, isEnd)) {
      await this.claim(() => this.api.socialFbGroupJoinApprove({ social_id: this.id() }));
    }
  }

  private readonly signInVk = oneRun(async (code: string) =>
    this.token.vk.set((await this.api.socialVkGetToken({ code })).token),
  );

  /** Asks the backend for the bonus; a second tap meanwhile asks nothing. */
  private readonly claim = oneRun(async (request: () => Promise<ApiResponse>) => {
    await request();
    this.mainPageUpdate.setIsNeedUpdateLater(true);
    void this.alerts.alert('Поздравляем!', `Начислено +${this.bonus()} бонусов в подарок`);
    if (!this.hasLeft) {
      await this.nav.socialEarnBonusList();
    }
  });

  /** These pages know the buyer by the token in their address, so it must not be logged. */
  private backendPage(path: string, query: Record<string, string>): string {
    return `${this.apiSettings.getUrl()}${path}?${new URLSearchParams({ token: this.auth.getToken(), ...query })}`;
  }
}
