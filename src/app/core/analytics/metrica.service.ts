/*
 * Passes usage events and shop actions on to the device's analytics module. Each reporting method
 * first awaits ready(), so a call made early in the start is held back rather than lost.
 * Initialization reads the key, activates the module where it may run and records that in a flag.
 * Only event() looks at this flag; the product and cart methods need no more than a module that
 * exists.
 */
import { inject, Injectable } from '@angular/core';

import { MetricaDevice, type MetricaProduct } from '../../platform/metrica-device';
import { PlatformService } from '../../platform/platform.service';
import { BootstrapService } from '../start/bootstrap.service';
import { InitializableService } from '../../platform/initializable.service';
import { VariablesStateService } from '../variables/variables-state.service';

const SALE_POINTS = 'Раздел - Список торговых точек';
const SESSION_TIMEOUT_S = 10;

/** Reports how the app is used. The analytics key comes with the backend's texts, so it waits for the start. */
@Injectable({ providedIn: 'root' })
export class MetricaService extends InitializableService {
  private readonly platform = inject(PlatformService);
  private readonly variables = inject(VariablesStateService);
  private readonly module = inject(MetricaDevice).module;

  /**
   * Stays false with a blank key, without a module or on Android 9, and event() then sends
   * nothing.
   */
  private hasMetrica = false;

  /** Event names by the address of a screen, as the router tells it, or by a key. */
  readonly map: Readonly<Partial<Record<string, string>>> = {
    start: 'Запуск',
    '/main': 'Раздел - Главная страница',
    '/profile/view': 'Раздел - Просмотр профиля',
    '/profile/view#info': 'Раздел - Редактирование профиля',
    '/invite_friend/code': 'Раздел - Пригласи друга (код)',
    '/sale_point/list': SALE_POINTS,
    '/sale_point/list?openList=true': SALE_POINTS,
    '/purchase/list': 'Раздел - Список покупок',
    '/social/list': 'Раздел - Мы в соцсетях',
    '/message/list': 'Раздел - Список сообщений',
    '/feedback/list': 'Раздел - Список отзывов',
    '/shop/category-list': 'Раздел - Список категорий',
    '/social/earn_bonus_list': 'Раздел - Заработай бонусы',
    '/shop/cart': 'Раздел - Корзина',
    '/shop/order': 'Раздел - Оформление заказа',
    '/present_bonus': 'Раздел - Подарить бонусы',
    order_has_created: 'Покупка (заказ сформирован)',
  };

  constructor() {
    // PlatformService is injected a second time because the class's own fields get their values
    // only after super() has returned.
    super([inject(PlatformService), inject(BootstrapService)]);
  }

  override async doInit(): Promise<void> {
    // Trimming makes a key of spaces count as none: ' key ' activates with 'key', while ' '
    // becomes empty and skips the activation.
    const apiKey = this.variables.getVariable('appmetrica.key').trim();
    if (apiKey && this.module && !this.needForceDisable()) {
      this.hasMetrica = true;
      await this.module.activate({ apiKey, sessionTimeout: SESSION_TIMEOUT_S });
    }
    // Stands outside the condition, so that initialization also ends where analytics stays off and
    // the methods awaiting ready() go on.
    this.initResolve();
  }

  async event(name: string, value?: unknown): Promise<void> {
    await this.ready();
    if (this.hasMetrica) {
      await this.module?.reportEvent({ name: name || 'Неизвестное событие', value });
    }
  }

  async openProductCard(id: string, productName: string): Promise<void> {
    await this.ready();
    await this.module?.openProductCard({ id, productName });
  }

  /**
   * Doesn't ask hasMetrica: without an activated module the call is still passed on, as the spec
   * expects for Android 9 and for a blank key.
   */
  async addCartItem(id: string, productName: string): Promise<void> {
    await this.ready();
    await this.module?.addCartItem({ id, productName });
  }

  async removeCartItem(id: string, productName: string): Promise<void> {
    await this.ready();
    await this.module?.removeCartItem({ id, productName });
  }

  /** One entry a unit bought. */
  async buyItems(productsData: (MetricaProduct & { orderId: string })[]): Promise<void> {
    await this.ready();
    await this.module?.buyItems({ productsData });
  }

  /** Whether this is Android 9, where the analytics module must stay off. */
  needForceDisable(): boolean {
    // The version is text and is compared whole: '9' matches, '14' does not.
    return this.platform.isAndroid && this.platform.version === '9';
  }
}
