import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnDestroy,
  type OnInit,
  signal,
} from '@angular/core';
import { MetricaService } from '../../core/analytics/metrica.service';
import { QuantityIncrementerComponent } from '../../core/controls/quantity-incrementer.component';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { keyOf, round, stepOf, type CartLine } from '../../ordering/cart/cart';
import { OrderService } from '../../ordering/cart/order.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import type { KitValue, ModifiersValue } from '../../ordering/catalog/choices';
import { defaultFeature, hasKit, type Product } from '../../ordering/catalog/product';
import { WeightConverterService } from '../../ordering/catalog/weight-converter.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { kitModifiersPrice } from '../kit/kit-price';
import { ShopProductKitComponent } from '../kit/shop-product-kit.component';
import { modifiersPrice } from '../modifiers/modifiers-price';
import { ShopProductModifiersComponent } from '../modifiers/shop-product-modifiers.component';
import type { ViewType } from '../view-type';
import { changedPrice, quantitySteps } from './quantity-steps';
import { RelatedRecommendationComponent } from './related-recommendation.component';
import { ShopBadgeComponent } from './shop-badge.component';
import { ShopProductInfoComponent } from './shop-product-info.component';

/**
 * A product's card: what it is, what can be had with it, and how many go into the cart. For a part of a
 * kit it only asks for the modifiers and answers with them.
 */
@Component({
  selector: 'app-shop-product-view-modal',
  imports: [
    FooterButtonComponent,
    QuantityIncrementerComponent,
    RelatedRecommendationComponent,
    ScrollModalDirective,
    ShopBadgeComponent,
    ShopProductInfoComponent,
    ShopProductKitComponent,
    ShopProductModifiersComponent,
  ],
  templateUrl: './shop-product-view.modal.html',
  styleUrl: './shop-product-view.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductViewModal extends SheetBase<ModifiersValue> implements OnInit, OnDestroy {
  private readonly shopCart = inject(ShopCartService);
  private readonly order = inject(OrderService);
  private readonly nav = inject(NavService);
  private readonly metrica = inject(MetricaService);
  private readonly weights = inject(WeightConverterService);
  private readonly destroyRef = inject(DestroyRef);

  readonly product = input.required<Product>();
  readonly viewType = input<ViewType>();
  /** Leaves the badge out. */
  readonly hideProduct = input(false);
  readonly fromKit = input(false);
  /** Opened from a banner or a recommendation: the catalog comes up beneath it when it is bought. */
  readonly fromMainRecommendation = input(false);
  /** What was chosen before; without it, the choice in the product's cart line. */
  readonly modifiers = input<ModifiersValue>();

  /** A promotional product has a cart line of its own, under an id of its own. */
  protected readonly item = computed(() => ({ ...this.product(), id: keyOf(this.product()) }));

  private readonly selectedModifiers = signal<ModifiersValue>({});
  private readonly selectedKit = signal<KitValue | undefined>(undefined);

  protected readonly unitSize = computed(() => this.weights.unitSize(this.product()));
  protected readonly Infinity = Infinity;

  /** What the cart held when the card opened. */
  private line?: CartLine;
  private startCounter = 0;
  private isBought = false;
  protected readonly currentCounter = signal(1);
  protected readonly step = computed(() => stepOf(this.product()));
  protected readonly suffix = computed(() => (this.product().unit === 'шт' ? '' : this.product().unit));

  protected readonly canOrder = computed(() => !this.fromKit() && !this.hidesCart());
  /** Banners and articles also lead to what has run out. */
  protected readonly isSoldOut = signal(false);
  private readonly hidesCart = inject(ShopSettingsStore).hide_mobile_app_cart;

  protected readonly price = computed(() => {
    const product = this.item();
    const { added, removed } = this.steps();
    const extras =
      modifiersPrice(product, this.selectedModifiers()) + kitModifiersPrice(product, this.selectedKit());
    return round(changedPrice(product, this.line, added, removed) + extras * this.currentCounter());
  });

  /** What leads from the count in the cart to the chosen one. */
  private readonly steps = computed(() => {
    const difference = this.currentCounter() - this.startCounter;
    const least = this.startCounter ? 0 : this.item().quantity_min;
    return {
      added: quantitySteps(difference, this.step(), least),
      removed: quantitySteps(-difference, this.step()),
    };
  });

  ngOnInit(): void {
    const { id, name, quantity_min, modifiers_info, is_active, available_today } = this.item();
    this.shopCart.saveModifiersDataInfo(modifiers_info);
    this.line = this.shopCart.getCart()?.products[id];
    this.startCounter = this.line?.count ?? 0;
    this.isSoldOut.set(!this.startCounter && !(is_active && available_today));
    this.currentCounter.set(this.startCounter || quantity_min || 1);
    void this.metrica.openProductCard(id, name);
  }

  /** Swiped away, too, the card leaves another choice in the product's cart line, at another price. */
  ngOnDestroy(): void {
    if (this.startCounter && !this.isBought && !this.fromKit()) {
      this.shopCart.remoteCalcCart();
    }
  }

  protected onModifiersChange(value: ModifiersValue): void {
    this.selectedModifiers.set(value);
  }

  protected onKitGroupsChange(value: KitValue): void {
    this.selectedKit.set(value);
  }

  protected incCounter(value: number): void {
    this.currentCounter.set(Math.max(value, this.product().quantity_min ?? 0));
  }

  /** Less than the least amount is none. */
  protected decCounter(value: number): void {
    this.currentCounter.set(value < (this.product().quantity_min ?? 0) ? 0 : value);
  }

  protected readonly goToCart = oneRun(async (): Promise<void> => {
    const { canDismiss } = this.modal;
    const isReady = await this.knowsOrder().finally(() => (this.modal.canDismiss = canDismiss));
    if (!isReady) {
      return;
    }
    this.changeQuantity();
    this.isBought = true;
    this.shopCart.remoteCalcCart();
    await this.dismiss();
  });

  protected closeModalForKit(): Promise<void> {
    return this.dismiss(this.selectedModifiers());
  }

  /** Whether it is known who orders, of which brand and how. The menu asks much of this before the card opens. */
  private async knowsOrder(): Promise<boolean> {
    if (!(await this.order.login())) {
      return false;
    }
    if (this.fromMainRecommendation()) {
      if (!(await this.order.knowsBrand(this.product()))) {
        return false;
      }
      // The menu closes the sheet that has led there, but this one is still needed.
      this.modal.canDismiss = async (answer) => answer !== 'isActionAndCloseModals';
      await this.nav.shopCategoryList();
    }
    // Whoever has closed the card meanwhile has changed his mind.
    return !this.destroyRef.destroyed && this.order.setupOrderType(true);
  }

  private changeQuantity(): void {
    const product = this.item();
    const { added, removed } = this.steps();
    const choice = {
      modifiers: this.selectedModifiers(),
      kit: hasKit(product) ? this.selectedKit() : undefined,
    };
    for (const count of added) {
      this.shopCart.handleAddItem({ product, count, ...choice });
    }
    removed.forEach(() => this.shopCart.remove({ product }));
    const { feature_id } = defaultFeature(product);
    if (!added.length && !product.is_promotional && this.shopCart.countFeature(product.id, feature_id) > 0) {
      // What is left takes the choice as well: the button has named its price.
      this.shopCart.add({ product, count: 0, ...choice });
    }
  }
}
