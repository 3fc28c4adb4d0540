/*
 * Turns a tap inside a backend text into the actions its CSS classes stand for. `run` gets the
 * pressed buttons from `pressedButtons`, already in the order of the screen, and looks each one up
 * in `table`. Most entries hand over to the navigation, taxi or alert services, while orders and
 * routes are first prepared here from the context. The context brings the café's brands and place,
 * and the way to close a surrounding sheet.
 */
import { inject, Injectable } from '@angular/core';
import { OSTRAVEL_LINKS } from '../../../editions/hosts';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { BrowserDevice } from '../../platform/browser-device';
import { PlatformService } from '../../platform/platform.service';
import { NavigationActionService } from '../navigation-action.service';
import { pressedButtons, type ContentActionClass, type ContentContext } from './content-actions';
import { CustomContentService } from './custom-content.service';
import { TaxiService } from './taxi.service';

/**
 * The result is `unknown` because `run` awaits whatever comes back, be it a promise or nothing.
 */
type Action = (context: ContentContext, element: Element) => unknown;

/** After these the screen has changed, and nothing else of the tap counts. */
const LAST: readonly ContentActionClass[] = ['order-delivery', 'earn-bonuses', 'invite-friend'];

/** Runs the buttons inside backend texts: news, and the pages of cafés. */
@Injectable({ providedIn: 'root' })
export class ContentActionsService {
  private readonly actions = inject(NavigationActionService);
  private readonly nav = inject(NavService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly alerts = inject(AlertService);
  private readonly platform = inject(PlatformService);
  private readonly browser = inject(BrowserDevice);
  private readonly taxi = inject(TaxiService);
  private readonly customContent = inject(CustomContentService);

  /**
   * The `Record` type demands an entry for each class, so a name added to `ContentActionClass`
   * doesn't compile until it has an action here.
   */
  private readonly table: Readonly<Record<ContentActionClass, Action>> = {
    'order-delivery': (context) => this.order(context),
    // The address is the third class of the element: "btn menu /shop" leads to "/shop". A backend
    // text has to keep this order of classes.
    menu: (_, { classList }) =>
      this.actions.doAction({ action: 'url_internal', action_param: classList[2], title: 'Меню' }),
    route: (context) => this.showRoute(context),
    booking: () => this.actions.doAction({ action: 'signup', action_param: '' }),
    'yandex-taxi': (context) => this.taxi.orderTaxi(context),
    telephone: () => this.customContent.clickTelephone(),
    'close-window': ({ close }) => (close ? close() : this.nav.main()),
    'booking-ostravel': () =>
      this.actions.doAction({
        action: 'url_internal',
        action_param: OSTRAVEL_LINKS.tableBooking,
        title: 'бронь',
      }),
    'take-gift-ostravel': () =>
      this.nav.openModal(
        'DefaultContentModalComponent',
        { itemId: OSTRAVEL_LINKS.giftArticle },
        { cssClass: 'medium-height' },
      ),
    'earn-bonuses': () =>
      this.actions.doAction({ action: 'social_earn_bonus', title: 'Заработай бонусы', action_param: '' }),
    'invite-friend': () =>
      this.actions.doAction({ action: 'invite_friend_code', title: 'Пригласи друга', action_param: '' }),
    'present-bonuses': () =>
      this.actions.doAction({ action: 'present_bonus', title: 'Подари бонусы', action_param: '' }),
  };

  async run(target: Element, context: ContentContext): Promise<void> {
    // The buttons are found once, before the first action runs, so a change that an action makes
    // to the page doesn't alter the list. Each action is awaited before the next begins.
    for (const { name, element } of pressedButtons(target, context.screen)) {
      // The address is written on what was tapped, or on the button around it.
      await this.table[name](context, name === 'menu' && target.classList[2] ? target : element);
      if (LAST.includes(name)) {
        return;
      }
    }
  }

  private async order({ brandIds, close }: ContentContext): Promise<void> {
    // The sheet has to be gone before the shop opens, and the answer tells its opener that another
    // screen follows. On a page there is nothing to close.
    await close?.('isActionAndCloseModals');
    // The braces are cut off before splitting: "{7,8}" becomes 7 and 8, and if only 8 has a
    // showcase, the shop is asked for 8 alone.
    this.actions.doAction({
      action: 'shop',
      title: 'Доставка | Самовывоз',
      // Of a brand without a menu here nothing could be ordered.
      brandIds: (brandIds ?? '')
        .slice(1, -1)
        .split(',')
        .filter((id) => this.shopSettings.getShowCaseIdByBrandId(id)),
    });
  }

  private async showRoute({ latitude, longitude }: ContentContext): Promise<void> {
    if (!latitude || !longitude) {
      await this.alerts.alert('Ошибка', 'Не удалось получить координаты точки назначения');
      return;
    }
    // Latitude goes first here, the other way round than in the backend's "(longitude,latitude)":
    // "(30.3,59.9)" becomes "59.9,30.3".
    const place = `${latitude},${longitude}`;
    await this.browser.openExternal(this.platform.isIos ? `maps:?q=${place}` : `geo:${place}`);
  }
}
