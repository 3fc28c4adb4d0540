/*
 * Shows a member's phone, balance and group together with tabs for the order type, or a login
 * picture for a guest. The tabs come from CartStore, and the active one is found by comparing
 * codes. A tap on a tab goes to changeOrderType(), which hands the choice to a service loaded on
 * demand and then opens the order sheet. Taps on the card and the guest picture call the inherited
 * profile() and login().
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectLater } from '../../core/inject-later';
import { CartStore } from '../../ordering/cart/cart.store';
import type { OrderType } from '../../ordering/shop-settings/order-type';
import { CardBlockBase } from '../frame/card-block-base';
import { CardFactComponent } from '../frame/card-fact.component';
import { CARD_PARTS } from '../frame/card-parts';

const FOLDER = 'kvr-upload/brands/molvik';

@Component({
  selector: 'block-card-molvik',
  imports: [CARD_PARTS, CardFactComponent],
  template: `
    @if (member(); as member) {
      <div class="member" (cardTap)="profile()">
        <div class="top">
          <img class="logo" alt="" [src]="logo | asset" />
          <div class="column">
            <span class="phone">{{ member.phone | phone | async }}</span>
            <div class="tabs" role="tablist">
              @for (type of orderTypes(); track type.code) {
                <span
                  class="tab"
                  [class.active]="type.code === activeCode()"
                  (cardTap)="changeOrderType(type)"
                  >{{ type.name }}</span
                >
              }
            </div>
          </div>
        </div>
        <div class="facts">
          <card-fact class="fact" [value]="member.balance_total" [title]="langData.bonus" [arrow]="arrow" />
          <card-fact class="fact" [value]="member.group" [title]="langData.status" [arrow]="arrow" />
        </div>
      </div>
    } @else {
      <div class="guest" aria-label="Войти" [cardArt]="guest" (cardTap)="login()"></div>
    }
  `,
  styleUrl: './molvik-card-block.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MolvikCardBlockComponent extends CardBlockBase {
  /**
   * Must stay above orderTypes, whose initialiser reads this.cart at once.
   */
  private readonly cart = inject(CartStore);
  /**
   * The dynamic import keeps the service out of what this file loads up front; the template can be
   * drawn before it arrives.
   */
  private readonly orderParams = injectLater(() =>
    import('../../ordering/order-params/order-params-and-page.service').then(
      (m) => m.OrderParamsAndPageService,
    ),
  );

  protected readonly langData = { bonus: 'Бонусы', status: 'Статус' };
  protected readonly guest = { picture: `${FOLDER}/images/auth.png`, width: 1146, height: 420 };
  protected readonly logo = `${FOLDER}/images/logo.png`;
  protected readonly arrow = `${FOLDER}/icons/arrow.svg`;
  protected override readonly fonts = {
    'Gilroy-Bold': `${FOLDER}/fonts/Gilroy-Bold.ttf`,
    'Gilroy-Medium': `${FOLDER}/fonts/Gilroy-Medium.ttf`,
  };

  /**
   * The store's own signal, not a copy, so the tabs follow the store. They are tracked by code, so
   * codes should be unique within the list.
   */
  protected readonly orderTypes = this.cart.correctOrderTypes;
  /**
   * Undefined while the cart has no order type, in which case no tab with a code is marked active.
   */
  protected readonly activeCode = computed(() => this.cart.orderType()?.code);

  /**
   * Two waits in a fixed order: first the service, then the sheet. The change has been started by
   * the time the sheet is asked for, but may still be running. If the service fails to load, the
   * error leaves this method and the sheet is not opened.
   */
  protected async changeOrderType(type: OrderType): Promise<void> {
    // Nobody waits for his address to be looked up: the sheet shows what comes of it.
    void (await this.orderParams()).changeOrderType(type);
    await this.openOrderParams();
  }

  protected async openOrderParams(): Promise<void> {
    await this.nav.openModal('OrderParamsModal', { isSmall: true });
  }
}
