import { inject, Injectable } from '@angular/core';
import { ApiService } from '../backend/api.service';
import { BalanceService } from '../backend/balance.service';
import { Session } from '../backend/session';
import type { MainPageAnswer } from '../backend/types/main-page';
import { CardBlocks } from '../brand-cards/card-blocks';
import { ImageService } from '../core/image.service';
import { DataLoader } from '../core/loader/data-loader';
import type { LoaderRequest } from '../core/loader/loader-request';
import { StyleStateService } from '../core/style/style-state.service';
import { ValidateService } from '../core/phones/validate.service';
import { VariablesStateService } from '../core/variables/variables-state.service';
import { AfterFillProcessor } from './after-fill-processor';
import { AppLoadingService } from './app-loading.service';
import { MainPageModel } from '../core/main-page/main-page.model';
import { keepUnchanged, prepareBlocks } from './prepare-blocks';

type MainPageRequest = LoaderRequest<MainPageModel, void, MainPageAnswer>;

/** How long the last run's page is shown before the backend is asked for a fresh one. */
const REFRESH_DELAY_MS = 500;

/** Fills the app's one `MainPageModel`: first from what the last run kept, then from the backend. */
@Injectable({ providedIn: 'root' })
export class MainPageDataLoader extends DataLoader<MainPageModel, void, MainPageAnswer> {
  private readonly api = inject(ApiService);
  private readonly balance = inject(BalanceService);
  private readonly validate = inject(ValidateService);
  private readonly images = inject(ImageService);
  private readonly session = inject(Session);
  private readonly afterFill = inject(AfterFillProcessor);
  private readonly appLoading = inject(AppLoadingService);
  private readonly style = inject(StyleStateService);
  private readonly variables = inject(VariablesStateService);
  private readonly cards = inject(CardBlocks);

  private readonly model = new MainPageModel();
  /** The answer that the page will open with. */
  private first?: Promise<MainPageAnswer>;
  private opening?: Promise<MainPageModel>;
  private isFilled = false;
  /** City and session of the last request. */
  private askedFor?: string;

  /**
   * Only the very first load keeps the page closed; from then on it opens as it is and refreshes behind.
   * On Android the router leaves the page and comes back while it is loading: one load serves both.
   */
  override async resolve(): Promise<MainPageModel> {
    if (this.isFilled) {
      this.refreshQuietly();
      return this.model;
    }
    this.opening ??= this.open().finally(() => (this.opening = undefined));
    return this.opening;
  }

  /** Sends for the page that is waited for, while the app still gets ready to show it. */
  prepare(): void {
    if (this.opening) {
      this.first = this.ask();
      // Whoever loads the page learns of a failure.
      this.first.catch(() => undefined);
    }
  }

  /** Loads the page anew if the buyer or the city isn't the one that it was asked for. */
  async follow(): Promise<void> {
    const audience = this.audience(await this.appLoading.getMainPageReqData());
    if (this.askedFor !== audience) {
      this.askedFor = audience;
      this.refreshQuietly();
    }
  }

  override createTarget(): MainPageModel {
    return this.model;
  }

  override async onLoad(request: MainPageRequest): Promise<void> {
    try {
      const answer = this.first ?? this.ask();
      this.first = undefined;
      request.resolve(await answer);
    } catch (error) {
      this.askedFor = undefined;
      request.reject(error);
    }
  }

  override onFill(model: MainPageModel, answer: MainPageAnswer): void {
    const page = this.afterFill.process(answer);
    model.fill({
      name: page.name ?? '',
      phone: page.phone ?? '',
      group: page.group ?? '',
      card: page.card ?? {},
      payment_amount: page.payment_amount ?? null,
      logo: this.logo(page.logo_raw),
      fill_profile_message: page.fill_profile_message ?? '',
      profile_filled: page.profile_filled ?? false,
      is_agreed_receive_electronic_receipt: page.is_agreed_receive_electronic_receipt,
      isLoggedIn: this.session.isLogged(),
      blocks: keepUnchanged(model.blocks(), prepareBlocks(page.blocks, this.margins())),
      brand_name: page.brand_name ?? '',
      logo_raw: page.logo_raw ?? '',
      has_unread_messages: page.has_unread_messages ?? false,
      card_number: page.card_number ?? '',
    });
    this.validate.setCountryCode(page.country_code);
    this.validate.setCountriesInfo(page.countries);
    this.isFilled = true;
    this.balance.show('card', answer);
  }

  /** The card's code comes along, so that the page opens with its card in place. */
  private async open(): Promise<MainPageModel> {
    const [model] = await Promise.all([this.load(), this.cards.load()]);
    // Does nothing to a page that has just come from the backend.
    setTimeout(() => void this.follow(), REFRESH_DELAY_MS);
    return model;
  }

  private refreshQuietly(): void {
    this.model.reload().catch(() => undefined);
  }

  private audience(query: object): string {
    return `${this.session.number} ${JSON.stringify(query)}`;
  }

  /** A page that isn't filled yet takes what the last run kept, however old. */
  private async ask(): Promise<MainPageAnswer> {
    const query = await this.appLoading.getMainPageReqData();
    const kept = this.isFilled ? undefined : (await this.appLoading.getMainPageCache(query))?.response;
    if (kept) {
      return kept;
    }
    this.askedFor = this.audience(query);
    return this.balance.ask(() => this.api.mainPage(query, true));
  }

  private logo(url: string | undefined): string | null {
    const margin = this.style.getBlockBalanceHorizontalMargin() ?? 0;
    return this.images.resizeContain({ url, width: -2 * margin, height: 60, coefficient: 2 });
  }

  /** Backends with the newer styles give one margin to all blocks but the card. */
  private margins() {
    return this.variables.getVariable('mobile.use-gql.styles')
      ? {
          marginHorizontal: this.style.getNotBalanceBlockHorizontalMargin(),
          marginVertical: this.style.getNotBalanceBlockVerticalMargin(),
        }
      : undefined;
  }
}
