/*
 * Gives the app typed access to the native AppMetrica plugin, or null where the platform doesn't
 * have it, so every caller has to allow for null.
 */
import { Injectable } from '@angular/core';
import { Capacitor, registerPlugin } from '@capacitor/core';

export interface MetricaProduct {
  id: string;
  productName: string;
}

interface AppMetricaPlugin {
  activate(options: { apiKey: string; sessionTimeout: number }): Promise<void>;
  reportEvent(event: { name: string; value?: unknown }): Promise<void>;
  openProductCard(product: MetricaProduct): Promise<void>;
  addCartItem(product: MetricaProduct): Promise<void>;
  removeCartItem(product: MetricaProduct): Promise<void>;
  buyItems(purchase: { productsData: (MetricaProduct & { orderId: string })[] }): Promise<void>;
}

const AppMetrica = registerPlugin<AppMetricaPlugin>('AppMetrica');

/** The analytics module of the native shell; in a browser there is none. */
@Injectable({ providedIn: 'root' })
export class MetricaDevice {
  /**
   * Decided once, when the service is created. `registerPlugin` returns an object even where
   * nothing implements the plugin, so that object alone can't tell whether its calls would work.
   */
  readonly module: AppMetricaPlugin | null = Capacitor.isPluginAvailable('AppMetrica') ? AppMetrica : null;
}
