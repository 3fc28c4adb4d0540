/*
 * Collects a choice for each group of a combo in `chosenKit`, from which the shown items, the
 * readiness and the total are all computed. It starts with the kit that the cart has for this
 * product, and each answer of the item sheet replaces one group's choice. `addToCart` finally
 * swaps the combos in the cart for a single new one and closes the sheet.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { add, cartOutline } from 'ionicons/icons';
import { markupText } from '../../core/markup/markup-text';
import { NavService } from '../../core/nav/nav.service';
import { isRefused } from '../../core/sheets/modal-ctrl.service';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { cutText } from '../../core/texts';
import { round } from '../../ordering/cart/cart';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import type { KitValue } from '../../ordering/catalog/choices';
import { chosenItem, fittingChoice } from '../../ordering/catalog/kit';
import { unitPrice, type KitGroup, type Product } from '../../ordering/catalog/product';
import type { ViewType } from '../view-type';
import { kitModifiersPrice } from './kit-price';
import { ShopProductKitItemComponent } from './shop-product-kit-item.component';

/** Puts a combo together, an item from each of its groups. Nothing counts until it goes into the cart. */
@Component({
  selector: 'app-shop-product-view-combo',
  imports: [FooterButtonComponent, IonIcon, ScrollModalDirective, ShopProductKitItemComponent],
  templateUrl: './shop-product-view-combo.modal.html',
  styleUrl: './shop-product-view-combo.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductViewComboModal extends SheetBase implements OnInit {
  private readonly nav = inject(NavService);
  private readonly shopCart = inject(ShopCartService);

  readonly product = input.required<Product>();
  readonly viewType = input<ViewType>();
  readonly hideProduct = input(false);

  private readonly chosenKit = signal<KitValue>({ groups: {} });

  protected readonly groups = computed(() =>
    (this.product().kit?.groups ?? []).map((group) => ({
      group,
      item: chosenItem(group, this.chosenKit().groups[group.id]),
    })),
  );
  /**
   * `every` is true of an empty record, so this relies on `fittingChoice` entering the open groups
   * as well, with no id in them.
   */
  protected readonly isComboReady = computed(() =>
    Object.values(this.chosenKit().groups).every((choice) => choice?.id),
  );
  /**
   * The items' own prices stay out: a combo at 500 whose latte has two extras at 49.9 comes to
   * 599.8.
   */
  protected readonly kitTotal = computed(() =>
    round(unitPrice(this.product()) + kitModifiersPrice(this.product(), this.chosenKit())),
  );

  protected readonly icons = { add, cart: cartOutline };

  /**
   * With no such combo in the cart the kit is undefined, and each group starts open.
   */
  ngOnInit(): void {
    this.chosenKit.set(fittingChoice(this.product(), this.lineInCart()?.kit));
  }

  protected async addItem(group: KitGroup): Promise<void> {
    const choice = await this.nav.openModal('ShopProductViewComboItemModal', {
      group,
      comboProductId: this.product().id,
      chosen: this.chosenKit().groups[group.id],
    });
    // An undefined or refused answer leaves the group as it was. Otherwise a new record is built,
    // because the signal wouldn't notice a change inside the old one.
    if (choice && !isRefused(choice)) {
      this.chosenKit.update(({ groups }) => ({ groups: { ...groups, [group.id]: choice } }));
    }
  }

  /** One combo with the new choice takes the place of those in the cart. */
  protected async addToCart(): Promise<void> {
    const product = this.product();
    // The count is read once, before the removals can change it: 3 gives three calls, and a
    // product that isn't in the cart gives none.
    for (let count = Math.floor(this.lineInCart()?.count ?? 0); count > 0; count--) {
      this.shopCart.remove({ product });
    }
    // Has to follow the loop: `remove` is given the product without its kit, so nothing in that
    // call tells the old combos from the new one.
    this.shopCart.add({ product, kit: this.chosenKit() });
    this.shopCart.remoteCalcCart();
    await this.dismiss();
  }

  /**
   * The cart keeps its lines by product id, so combos of the same product share one line whatever
   * their items are.
   */
  private lineInCart() {
    return this.shopCart.getCart()?.products[this.product().id];
  }

  protected descriptionOf({ description }: Product): string {
    return cutText(markupText(description), 30);
  }
}
