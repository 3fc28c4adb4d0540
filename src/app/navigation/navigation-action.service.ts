import { inject, Injectable } from '@angular/core';
import { ApiSettingsService } from '../backend/api-settings.service';
import { AuthService } from '../backend/auth.service';
import type { Id } from '../backend/types/id';
import { CartStore } from '../ordering/cart/cart.store';
import { OrderService } from '../ordering/cart/order.service';
import { AlertService } from '../core/alert/alert.service';
import { AppSettingsStateService } from '../core/app-settings/app-settings-state.service';
import { LibraryFunctionService } from '../ordering/library-function.service';
import { MainPageUpdateService } from '../core/main-page/main-page-update.service';
import { NavService } from '../core/nav/nav.service';
import { OrderStateService } from '../ordering/table/order-state.service';
import { BrowserDevice } from '../platform/browser-device';
import { PlatformService } from '../platform/platform.service';
import { MobileOrderService } from '../ordering/table/mobile-order.service';
import { SideMenuService } from './menu-button/side-menu.service';
import { OUTER_ACTIONS } from './outer-actions';
import type { NavigationActionCode, NavigationActionRequest } from './navigation-action';

type Param = NavigationActionRequest['action_param'];
type Handler = (param: Param, title: string, showCaseId: string | null, brandIds: readonly Id[]) => unknown;

/** Two equal actions closer together than this are one impatient thumb. */
const DOUBLE_TAP_MS = 500;

/** Turns an action that the backend attached to an element into a screen, a sheet or an effect. */
@Injectable({ providedIn: 'root' })
export class NavigationActionService {
  private readonly nav = inject(NavService);
  private readonly auth = inject(AuthService);
  private readonly alerts = inject(AlertService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly library = inject(LibraryFunctionService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly sideMenu = inject(SideMenuService);
  private readonly platform = inject(PlatformService);
  private readonly browser = inject(BrowserDevice);
  private readonly cart = inject(CartStore);
  private readonly order = inject(OrderService);
  private readonly orderState = inject(OrderStateService);
  private readonly tables = inject(MobileOrderService);
  private readonly outer = inject(OUTER_ACTIONS);
  private readonly backend = inject(ApiSettingsService);

  private readonly map: Readonly<Record<NavigationActionCode, Handler>> = {
    menu: () => this.sideMenu.open(),
    home: () => (this.appSettings.mainPageTypeCatalog ? this.openMenu() : this.nav.main()),

    catalog: () => this.openMenu(),
    shop: (category, _, showCaseId, brandIds) =>
      this.withLogin(() => this.openShop(category, brandIds, showCaseId ? 'banner' : 'menu'))(category),
    shop_group: (category) =>
      this.appSettings.categoriesTypeSlider
        ? this.withLogin(() => this.openShop(category, [], 'group'))(category)
        : this.nav.shopProductList(category ?? ''),
    shop_product: (product, _, showCaseId) => this.openProduct(product, showCaseId),
    cart: this.withLogin(() => this.openCart()),

    profile: this.withLogin(() => this.nav.profileView()),
    profile_change: this.withLogin(() => this.nav.profileEditAndScrollBottom(undefined, true)),
    purchase_history: this.withLogin(() => this.nav.purchaseList()),
    ident_code: this.withLogin(() => this.openTillCode()),
    invite_friend_code: this.withLogin(() => this.nav.inviteFriend()),
    present_bonus: this.withLogin(() => this.nav.presentBonus()),
    promocode: this.withLogin(() => this.nav.promocode()),

    sale_point_list: () => this.nav.salePointList(true),
    sale_point_map: () => this.nav.salePointList(false),
    signup: this.withLogin(() => this.nav.openModal('SignupModal')),

    register_desk: this.withLogin(() => this.openTable()),
    register_desk_from_deeplink: this.withLogin((code) => this.tables.registerDesk(code ?? '', true)),
    call_waiter: this.withLogin(() => this.outer.call_waiter?.(undefined)),

    content_category: (category) => this.nav.contentList(category ?? ''),
    content_item: (item) => this.nav.contentShow(item ?? ''),
    messages: this.withLogin(() => this.nav.openModal('MessagesListModal')),
    kiosk_recipes: this.withLogin(() => this.nav.recipesList()),
    feedback: this.withLogin(() => this.nav.feedbackList()),
    give_feedback: this.withLogin(() => this.nav.openModal('FeedbackAddModal')),
    social_list: () => this.nav.socialList(),
    social_earn_bonus: this.withLogin(() => this.nav.socialEarnBonusList()),
    cross: this.withLogin(() => this.nav.openModal('CrossModal')),
    url_internal: (url, title) => this.openInside(url ?? '', title),
    url_external: (url) => this.browser.openExternal(url ?? ''),
  };

  private last = { action: '', at: -DOUBLE_TAP_MS };

  /** Starts the action and returns; what it opens comes later. */
  doAction({ action, action_param, title, showCaseId, brandIds }: NavigationActionRequest): void {
    if (this.isDoubleTap(`${action} ${action_param}`)) {
      return;
    }
    if (action === 'shop_group' || action === 'shop_product') {
      // Whose food it is, or that the tap doesn't tell.
      this.cart.showCaseIdFromBtn = showCaseId ?? '';
    }
    const handler = this.map[action as NavigationActionCode];
    if (handler) {
      void handler(action_param, title ?? '', showCaseId ?? null, brandIds ?? []);
    } else {
      console.error('NavigationActionService: action not found:', action, action_param);
    }
  }

  /**
   * Lets the handler run for signed-in buyers only and offers the others to sign in. While that
   * offer is open, further gated actions are dropped: `suggestLoginIfUnlogged` refuses them.
   */
  withLogin(handler: (param: Param) => unknown): (param: Param) => Promise<void> {
    return async (param) => {
      if (!this.auth.isLogged()) {
        if (!(await this.auth.suggestLoginIfUnlogged())) {
          return;
        }
        this.mainPageUpdate.changeFlagToUpdateNow();
      }
      void handler(param);
    };
  }

  /** Android's web view can't show a PDF by itself. */
  isPdfLinkAndroid(url: string): boolean {
    return this.platform.isAndroid && url.split('.').pop()?.toLowerCase() === 'pdf';
  }

  /** Dialogs, unlike sheets, would open once for every tap. */
  private isDoubleTap(action: string): boolean {
    const { last } = this;
    this.last = { action, at: performance.now() };
    return last.action === action && this.last.at - last.at < DOUBLE_TAP_MS;
  }

  private openMenu(): Promise<unknown> {
    this.order.leavePreorder();
    return this.nav.shopCategoryList();
  }

  /**
   * Opens all of the menu. Whose food it will be is open there, unless a banner has led to a group of it. A banner has
   * also settled how it is ordered.
   */
  private async openShop(
    category: Param,
    brandIds: readonly Id[],
    from: 'menu' | 'banner' | 'group',
  ): Promise<void> {
    if (brandIds.length && !(await this.order.takeBrand(brandIds))) {
      return;
    }
    if (!this.order.checkEmptyCart()) {
      const answer = this.appSettings.isMonoShowCase ? 'continue' : await this.order.suggestNewOrder();
      if (!answer) {
        return;
      }
      if (answer === 'new') {
        // What the backend can't be told now is made up for before the next calculation.
        await this.cart.clear().catch(() => undefined);
      }
    } else if (this.cart.isAddressEmpty()) {
      // Half a destination is none. The backend hears of it again before the next calculation.
      this.cart.forgetPlace().catch(() => undefined);
    } else if (from === 'menu') {
      this.order.leavePreorder();
    }
    if (from !== 'group') {
      this.cart.showCaseIdFromBtn = '';
    }
    if (await this.order.knowsBrand()) {
      await this.nav.shopCategoryList(category ?? undefined);
    }
  }

  private async openProduct(productId: Param, showCaseId: string | null): Promise<void> {
    const product = await this.library.getProductFromProductId(productId ?? '', showCaseId ?? undefined);
    if (product) {
      await this.nav.openModal('ShopProductViewModal', { product, fromMainRecommendation: true });
    } else {
      await this.alerts.error('Продукт не найден');
    }
  }

  private async openCart(): Promise<void> {
    if (!this.order.isCartEmpty()) {
      await this.nav.shopCart();
      return;
    }
    const question = {
      header: 'Корзина пуста',
      noText: 'Отмена',
      yesText: 'В каталог',
    };
    if (await this.alerts.confirm(question)) {
      this.order.leavePreorder();
      await this.nav.shop();
    }
  }

  private openTillCode(): Promise<unknown> {
    return this.nav.openModal('OrderCodePage', {
      cardPaymentEnabled: false,
      cardPaymentSelected: false,
      codeTypeCommon: this.appSettings.common_code_type,
      codeTypePayment: 1,
      commonCodeEnabled: true,
    });
  }

  private async openTable(): Promise<unknown> {
    const { deskQrUrl, isAddOrderAllow } = this.orderState.getOrderState();
    if (!deskQrUrl) {
      return this.nav.openModal('RegistrationDeskModalComponent');
    }
    return this.cart.count() && isAddOrderAllow ? this.nav.shopCart() : this.nav.shop();
  }

  private async openInside(given: string, title: string): Promise<unknown> {
    const isOwnPage = this.platform.isNativePlatform() && given.startsWith('/');
    // Beside the app's files on a phone are no pages: the backend has them.
    const url = isOwnPage ? new URL(given, this.backend.getUrl()).href : given;
    if (this.platform.isNativePlatform() && !this.isPdfLinkAndroid(url)) {
      // Decoded first, so that an address that comes encoded isn't encoded twice.
      return this.browser.openInApp(encodeURI(decodeURI(url)));
    }
    return this.nav.openModal('UrlInternalModal', { url, title });
  }
}
