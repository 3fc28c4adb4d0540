/*
 * Loads the brands' styles from the demo backend and turns each wanted one into a card: its
 * component, an injector, two filled models and the CSS variables of its section. The template
 * then creates the component once per model. A change of `content` or `only` changes the
 * resource's parameters and loads everything again. The injector answers for edition, country and
 * margin itself and leaves the rest to the page's own.
 */
import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  input,
  resource,
  type Type,
} from '@angular/core';
import { EDITIONS, type EditionName } from '../../../editions/editions';
import type { BalanceBlock } from '../../backend/types/main-page';
import type { StyleSettings } from '../../backend/types/style';
import { CARD_BLOCKS } from '../../brand-cards/card-blocks';
import { EMPTY_PAGE, MainPageModel } from '../../core/main-page/main-page.model';
import { OrgService } from '../../core/org/org.service';
import { StorageService } from '../../core/storage/storage.service';
import { StyleStateService } from '../../core/style/style-state.service';
import { styleVariables } from '../app-root/style-variables';
import { showOnTop } from './show-on-top';
import { contentName, CONTENTS } from './card-gallery-contents';

/** A brand of the demo backend. */
interface Venue {
  edition: EditionName;
  style: StyleSettings;
  groups: readonly string[];
}

/** What the app keeps of the country chosen at the sign-in. */
const COUNTRY = JSON.stringify({ code: 'RU', phone_code: '7', mask: '+7 (***) ***-**-**' });

const block: BalanceBlock = { type: 'balance', params: { balance_generate_code: true } };

/** Every card on one screen, signed out and signed in, each on a page in its brand's colours. */
@Component({
  selector: 'app-all-cards',
  imports: [NgComponentOutlet],
  template: `
    @for (card of cards.value() ?? []; track card.edition) {
      <section [id]="card.edition" [style]="card.variables">
        <h2>{{ card.edition }}</h2>
        @for (data of card.faces; track $index) {
          <div class="place" [style.margin]="card.margin">
            <ng-container
              *ngComponentOutlet="card.component; injector: card.injector; inputs: { data, block: block }"
            />
          </div>
        }
      </section>
    }
  `,
  styleUrl: './all-cards.page.scss',
  host: { popover: 'manual' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AllCardsPage {
  private readonly injector = inject(Injector);

  /**
   * The transform also covers an address without the parameter, which would otherwise set
   * undefined over the default.
   */
  readonly content = input(contentName(), { transform: contentName });
  /** Names of editions, parted by commas; all without it. */
  readonly only = input<string>();

  /**
   * 'a,b' becomes a list of two names, compared exactly, so a space after the comma would count.
   * Without the parameter there is no list.
   */
  private readonly wanted = computed(() => ({ content: this.content(), only: this.only()?.split(',') }));

  protected readonly block = block;
  protected readonly cards = resource({
    params: this.wanted,
    loader: async ({ params: { content, only } }) => {
      const venues = (await (await fetch('/brand-looks')).json()) as Venue[];
      // Editions without a card of their own are left out. Without a list `includes` isn't called
      // and `?? true` lets the brand in; a false from the list stays false.
      const shown = venues.filter(({ edition }) => CARD_BLOCKS[edition] && (only?.includes(edition) ?? true));
      // The cards load side by side but keep the backend's order; if one fails, the whole resource
      // does.
      return Promise.all(shown.map((venue) => this.card(venue, content)));
    },
  });

  /**
   * Has to be called during construction, because it uses `inject`.
   */
  constructor() {
    showOnTop();
  }

  private async card({ edition, style, groups }: Venue, content: string) {
    const component: Type<unknown> = await (CARD_BLOCKS[edition] ?? CARD_BLOCKS.default)();
    // The horizontal margin goes to the place around the card and to the card itself through the
    // style service, so both reckon with the same number. With 8 above and 16 at the sides the
    // place gets `8px 16px`.
    const { blockBalanceHorizontalMargin: inline, blockBalanceVerticalMargin: above } = style;
    return {
      edition,
      component,
      injector: Injector.create({
        parent: this.injector,
        providers: [
          { provide: OrgService, useValue: { edition: EDITIONS[edition] } },
          { provide: StorageService, useValue: { get: async () => ({ value: COUNTRY }) } },
          { provide: StyleStateService, useValue: { getBlockBalanceHorizontalMargin: () => inline } },
        ],
      }),
      faces: [false, true].map((isLoggedIn) => {
        const model = new MainPageModel();
        // The order of the spread decides the group: 'usual' names none and keeps the brand's
        // second one, or the fixed text if there is none, while 'empty' overrides it with an empty
        // text.
        const member = { phone: '79261234567', group: groups[1] ?? '7% Друг', ...CONTENTS[content] };
        // Spreading false adds nothing, so the signed-out model keeps the values of the empty
        // page.
        model.fill({ ...EMPTY_PAGE, ...(isLoggedIn && member), isLoggedIn });
        return model;
      }),
      margin: `${above}px ${inline}px`,
      variables: styleVariables(style).replaceAll('/pictures/', `/pictures/${edition}/`),
    };
  }
}
