import { inject, Injectable } from '@angular/core';
import { AuthService } from '../../backend/auth.service';
import { WidgetService } from '../../backend/widget.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { DeliveryOverrideService } from '../../ordering/cart/delivery-override.service';
import { OrderService } from '../../ordering/cart/order.service';
import { MainPageUpdateService } from '../../core/main-page/main-page-update.service';
import { NavService } from '../../core/nav/nav.service';
import { NavigationActionService } from '../../navigation/navigation-action.service';

/** What a tappable piece of a main page block asks for. */
export interface BlockTap {
  /** A navigation action, "content_item" or "zentor_widget"; nothing happens without one. */
  code?: string;
  param?: string | null;
  title?: string;
  showcaseId?: string | null;
}

export interface BlockTapOptions {
  /** Opens a content item as a page in place of a sheet. */
  contentAsPage?: boolean;
  /** Lets a content item's own action close the sheets beneath it. */
  closeAll?: boolean;
  /** Uses the showcase only to settle how the tap orders; the whole shop has to hear that it is settled. */
  keepShowcase?: boolean;
  /** Offers guests to sign in before they go on; they go on without it as well. */
  offerLogin?: boolean;
}

/** Runs what the backend attached to a block, a button, a slide or a text of the main page. */
@Injectable({ providedIn: 'root' })
export class BlockTapService {
  private readonly auth = inject(AuthService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly nav = inject(NavService);
  private readonly widgets = inject(WidgetService);
  private readonly actions = inject(NavigationActionService);
  private readonly cart = inject(CartStore);
  private readonly order = inject(OrderService);
  private readonly deliveryOverride = inject(DeliveryOverrideService);

  /** Resolves with false when the tap was stopped on the way, else with what its sheet answered. */
  async run(tap: BlockTap, options: BlockTapOptions = {}): Promise<unknown> {
    const { code, param } = tap;
    // Web views open a window only within the tap itself, so a link can't wait for the check.
    if (!code || (code !== 'url_external' && !(await this.mayOrder(tap)))) {
      return false;
    }
    if (options.offerLogin) {
      await this.offerLogin();
    }
    if (code === 'content_item' && !options.contentAsPage) {
      return this.nav.openModal('ContentShowModal', {
        itemId: param,
        ...(options.closeAll && { closeAll: true }),
      });
    }
    if (code === 'zentor_widget') {
      return this.widgets.show(param ?? '', null);
    }
    if (options.keepShowcase) {
      const settled = code === 'shop' && { showCaseId: tap.showcaseId };
      return this.actions.doAction({ action: code, action_param: param, ...settled });
    }
    return this.actions.doAction({
      action: code,
      action_param: param,
      title: tap.title,
      showCaseId: tap.showcaseId,
    });
  }

  private async offerLogin(): Promise<void> {
    if (!this.auth.isLogged() && (await this.auth.suggestLoginIfUnlogged())) {
      this.mainPageUpdate.changeFlagToUpdateNow();
    }
  }

  private mayOrder({ code, showcaseId }: BlockTap): Promise<boolean> {
    const orderType = this.cart.orderType()?.code ?? 0;
    return this.deliveryOverride.findDeliveryType(showcaseId, code, orderType, this.order, this.cart);
  }
}
