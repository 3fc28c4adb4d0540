/*
 * Asks the backend for the start settings and hands the parts of the answer to the state services
 * that hold them. `takeFirst` and `takeFresh` send the same kind of request with a different flag;
 * only the first has a deadline, after which the pending request passes to `LateStartService`.
 * Both end in `apply`, which settles the style before it sets anything. That style comes from the
 * answer itself or, if a variable in the answer says so, from a query of its own, with the
 * answer's style to fall back on.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, from, throwError, timeout } from 'rxjs';
import { parse } from 'valibot';
import { ApiService } from '../../backend/api.service';
import { style } from '../../backend/readers/app-start';
import { Session } from '../../backend/session';
import { ZentorIntegrationStateService } from '../../backend/tracker/zentor-integration-state.service';
import type { AppStartAnswer, AppStartRequest } from '../../backend/types/app-start';
import type { StyleAnswer } from '../../backend/types/style';
import { PushService } from '../../content/messages/push.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { pageGlobals } from '../../platform/page-globals';
import { StyleStateService } from '../../core/style/style-state.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { MainPageDataLoader } from '../../main-page/main-page-data.loader';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { PlatformService } from '../../platform/platform.service';
import { StyleGql } from '../style-gql';
import { LateStartService } from './late-start.service';

/** A first start shows nothing before it has settings; after this time it says so. */
const PATIENCE_MS = 15_000;

/** Takes the organization's settings, style and texts: first those of the last run, then today's. */
@Injectable({ providedIn: 'root' })
export class StartSettingsService {
  private readonly api = inject(ApiService);
  private readonly session = inject(Session);
  private readonly lateStart = inject(LateStartService);
  private readonly mainPage = inject(MainPageDataLoader);
  private readonly platform = inject(PlatformService);
  private readonly push = inject(PushService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly style = inject(StyleStateService);
  private readonly styleGql = inject(StyleGql);
  private readonly variables = inject(VariablesStateService);
  private readonly zentorIntegration = inject(ZentorIntegrationStateService);

  /** Resolves once there are settings to start with; a first start waits for the backend's. */
  async takeFirst(): Promise<void> {
    // Held as a promise of its own, because the deadline below ends only the waiting and not the
    // request: the same promise can still be handed on.
    const first = this.api.appStart(this.request(), false);
    const inTime = from(first).pipe(
      timeout({
        first: PATIENCE_MS,
        // Runs only when 15 seconds bring neither an answer nor a failure. The error makes
        // `takeFirst` reject before `prepare` and `apply`, so a late answer isn't applied here;
        // `openWith` waits for it and then reloads. A request that fails earlier rejects with its
        // own error and never gets here.
        with: () => {
          void this.lateStart.openWith(first);
          return throwError(() => new Error('The settings are late'));
        },
      }),
    );
    const answer = await firstValueFrom(inTime);
    // From now on the backend knows the app.
    this.mainPage.prepare();
    // The deadline doesn't cover this step: without a kept copy, the separate style query may add
    // up to 5 seconds of its own.
    await this.apply(answer, false);
  }

  /**
   * Has no deadline and catches nothing, so the caller must deal with a refusal. Until the answer
   * is there, no state is touched.
   */
  async takeFresh(): Promise<void> {
    await this.apply(await this.api.appStart(this.request(), true), true);
  }

  private request(): AppStartRequest {
    const { platform } = this;
    return {
      token: this.session.token,
      os_platform: platform.platform,
      os_version: platform.version,
      app_version: pageGlobals.APP_VERSION ?? '',
      width: platform.width,
      height: platform.height,
      browser_name: platform.browserName,
      browser_version: platform.browserVersion,
      is_support_command_alive: this.push.supportCommandAlive,
    };
  }

  /**
   * The style is the only thing waited for, and it comes first, so that all the setters run in one
   * go without a pause between old and new values. A missing style or missing settings leave what
   * is already set, whereas a missing key is set to null.
   */
  private async apply(answer: AppStartAnswer, isFresh: boolean): Promise<void> {
    const { app_settings, shop_settings } = answer;
    const look = await this.readStyle(answer, isFresh);
    if (look) {
      this.style.setStyle(look);
    }
    this.variables.setVariables(answer.app_variables);
    if (app_settings) {
      this.appSettings.setData(app_settings);
    }
    if (shop_settings) {
      this.shopSettings.setData(shop_settings);
    }
    this.zentorIntegration.setKey(answer.integration_settings?.zentor_project_key ?? null);
  }

  private async readStyle(answer: AppStartAnswer, isFresh: boolean): Promise<StyleAnswer | undefined> {
    // Variables are texts, so only exactly 'true' counts. It is read from the answer because
    // `apply` passes the variables on only after the style is known.
    if (answer.app_variables['mobile.use-gql.styles'] !== 'true') {
      return answer.style;
    }
    try {
      const variables = { organizationId: pageGlobals.ORGANIZATION_ID ?? '' };
      const { data } = await firstValueFrom(this.styleGql.fetch(variables, isFresh));
      // The value is JSON within JSON. Broken text, a shape that the schema refuses and a failed
      // query all throw and end in the answer's own style.
      return parse(style, JSON.parse(data.style.value)) ?? answer.style;
    } catch {
      return answer.style;
    }
  }
}
