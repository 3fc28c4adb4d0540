import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { BrowserDevice } from '../../platform/browser-device';
import { PlatformService } from '../../platform/platform.service';
import { AppLoadingStateService } from '../app-state/app-loading-state.service';
import { ModalCtrlService, type ModalOpenOptions, type Refused } from '../sheets/modal-ctrl.service';
import type { SheetAnswer, SheetInputs, SheetName } from '../sheets/sheet';
import { StorageService } from '../storage/storage.service';
import type { Id } from '../../backend/types/id';
import { LED_HERE } from './on-led-here';

/** Tells the router that the app itself opens one of the pages that take its place. */
export const DEAD_END = 'dead end';

/** The tabs of the profile page, as its address names them. */
export type ProfileTab = 'info' | 'cards' | 'addresses' | 'history';

type RootOptions = Parameters<NavController['navigateRoot']>[1];
type Query = Record<string, unknown>;

/** Knows the address of every screen, so that nobody else builds one. */
@Injectable({ providedIn: 'root' })
export class NavService {
  private readonly toolkit = inject(NavController);
  private readonly modals = inject(ModalCtrlService);
  private readonly storage = inject(StorageService);
  private readonly loadingState = inject(AppLoadingStateService);
  private readonly platform = inject(PlatformService);
  private readonly browser = inject(BrowserDevice);

  private lastDeadEnd = '';

  main(): Promise<boolean> {
    return this.navigateRoot('/main', { animated: true, animationDirection: 'back' });
  }

  /** Starts the app anew on the main page. */
  async mainWithReload(): Promise<void> {
    await this.storage.whenWritten();
    location.replace('#/main');
    location.reload();
  }

  /** Starts the app anew on the same page. */
  async reload(): Promise<void> {
    await this.storage.whenWritten();
    location.reload();
  }

  /** Starts the app anew at the given address. */
  async urlWithReload(url: string): Promise<void> {
    this.loadingState.setSplashScreenState(true);
    await this.storage.whenWritten();
    location.href = url;
  }

  /** Opens a page with none beneath it. */
  navigateRoot(url: string, options: RootOptions = {}): Promise<boolean> {
    const opened = this.toolkit.navigateRoot(url, options);
    // The toolkit forgets the direction when this calls off a page that is still opening.
    this.toolkit.setDirection('root', options.animated, options.animationDirection);
    return opened;
  }

  contentList(categoryId: Id): Promise<boolean> {
    return this.forward(`/content/list/${categoryId}`);
  }

  contentShow(id: Id): Promise<boolean> {
    return this.forward(`/content/show/${id}`);
  }

  profileView(tab?: ProfileTab): Promise<boolean> {
    return this.forward(profileAddress(tab));
  }

  profileEdit(): Promise<boolean> {
    return this.profileView('info');
  }

  profileEditAndScrollBottom(tab?: ProfileTab, isEditProfile?: boolean): Promise<boolean> {
    return this.forward(profileAddress(tab), { isEditProfile: !!isEditProfile });
  }

  brandsList(): Promise<boolean> {
    return this.forward('brands/list');
  }

  recipesList(): Promise<boolean> {
    return this.forward('/recipes/list');
  }

  purchaseList(): Promise<boolean> {
    return this.forward('/purchase/list');
  }

  inviteFriend(): Promise<boolean> {
    return this.forward('/invite_friend/code');
  }

  /** Opens the sale points on the map, or on the list. */
  salePointList(openList?: boolean): Promise<boolean> {
    return this.forward('/sale_point/list', { openList: !!openList });
  }

  redirectUpdate(): Promise<boolean> {
    return this.deadEnd('/redirect_update_page');
  }

  shop(): Promise<boolean> {
    return this.shopCategoryList();
  }

  /** Opens the catalog, scrolled to a category when one is given. */
  shopCategoryList(categoryId?: Id): Promise<boolean> {
    return this.forward(
      '/shop/category-list',
      categoryId ? { isScrollToCategory: true, categoryId } : { isScrollToCategory: false },
    );
  }

  shopProductList(categoryId: Id): Promise<boolean> {
    return this.forward(`/shop/product-list/${categoryId}`);
  }

  shopCart(): Promise<boolean> {
    return this.forward('/shop/cart');
  }

  shopOrder(): Promise<boolean> {
    return this.forward('/shop/order');
  }

  presentBonus(): Promise<boolean> {
    return this.forward('/present_bonus');
  }

  promocode(): Promise<boolean> {
    return this.forward('/promocode');
  }

  feedbackList(): Promise<boolean> {
    return this.forward('/feedback/list');
  }

  signUp(): Promise<boolean> {
    return this.forward('/sign_up');
  }

  socialList(): Promise<boolean> {
    return this.forward('/social/list');
  }

  socialEarnBonusList(): Promise<boolean> {
    return this.forward('/social/earn_bonus_list');
  }

  socialEarnBonusItem(type: 'group' | 'post', id: Id): Promise<boolean> {
    return this.forward(`/social/earn_bonus_item/${type}/${id}`);
  }

  offlinePage(): Promise<boolean> {
    return this.deadEnd('/offline');
  }

  setCountry(): Promise<boolean> {
    return this.deadEnd('/set_country_page');
  }

  /**
   * Opens a link outside the app: in the in-app browser on a phone, in a new window elsewhere. Links to other
   * apps go to those.
   */
  async externalUrl(url: string): Promise<void> {
    if (this.platform.isWeb || /^(?!https?:)[a-z][a-z\d+.-]*:/i.test(url)) {
      await this.browser.openExternal(url);
    } else {
      await this.browser.openInApp(url);
    }
  }

  /** Opens a sheet and resolves with what it was closed with. */
  openModal<Name extends SheetName>(
    name: Name,
    inputs?: SheetInputs<Name>,
    options?: ModalOpenOptions,
  ): Promise<SheetAnswer<Name> | undefined | Refused> {
    return this.modals.openModal(name, inputs, options);
  }

  /** Opens a page that only a new start leads out of: going back would find an app that can't go on. */
  private async deadEnd(url: string): Promise<boolean> {
    this.lastDeadEnd = url;
    const isOpen = await this.navigateRoot(url, {
      animated: false,
      replaceUrl: true,
      info: DEAD_END,
    });
    // Another page that the buyer opens at this moment calls it off.
    return isOpen === false && this.lastDeadEnd === url ? this.deadEnd(url) : isOpen;
  }

  private forward(url: string, queryParams?: Query): Promise<boolean> {
    return this.toolkit.navigateForward(url, { queryParams, info: LED_HERE });
  }
}

function profileAddress(tab?: ProfileTab): string {
  return tab ? `/profile/view#${tab}` : '/profile/view';
}
