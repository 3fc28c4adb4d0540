/*
 * Lets the buyer choose one item of a combo's group, together with its modifiers. The choice
 * starts as what the combo holds and stays inside this sheet until `submitChoose` answers with it.
 * Picking a product and changing its modifiers share `askModifiers`, which opens the product's
 * card only if there are modifiers to set.
 */
import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { markupText } from '../../core/markup/markup-text';
import { NavService } from '../../core/nav/nav.service';
import { isRefused } from '../../core/sheets/modal-ctrl.service';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { cutText } from '../../core/texts';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import type { KitChoice, ModifiersValue } from '../../ordering/catalog/choices';
import { hasModifiers, type KitGroup, type Product } from '../../ordering/catalog/product';
import { injectViewType } from '../view-type';
import { ShopProductKitItemComponent } from './shop-product-kit-item.component';

/** The items of one group of a combo; answers with the chosen one and its modifiers. */
@Component({
  selector: 'app-shop-product-view-combo-item',
  imports: [FooterButtonComponent, ScrollModalDirective, ShopProductKitItemComponent],
  templateUrl: './shop-product-view-combo-item.modal.html',
  styleUrl: './shop-product-view-combo-item.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductViewComboItemModal extends SheetBase<KitChoice> {
  private readonly nav = inject(NavService);
  private readonly shopCart = inject(ShopCartService);

  readonly group = input.required<KitGroup>();
  readonly comboProductId = input('');
  /** What the combo holds of this group so far. */
  readonly chosen = input<KitChoice | null>();

  /**
   * Can be set by hand, yet starts over whenever `chosen` changes.
   */
  protected readonly choice = linkedSignal(() => this.chosen() ?? null);
  protected readonly viewType = injectViewType();

  protected descriptionOf({ description }: Product): string {
    return cutText(markupText(description), this.viewType === 'row' ? 35 : 25);
  }

  /**
   * The modifiers to begin with are looked up by combo and group, not by the product tapped.
   */
  protected async chooseProduct(product: Product): Promise<void> {
    const kept = this.shopCart.getModifiersForForKitItemByProductId(this.comboProductId(), this.group().id);
    await this.askModifiers(product, kept ?? undefined);
  }

  /**
   * Starts from the choice made in this sheet, unlike `chooseProduct`, which asks the cart
   * service.
   */
  protected async changeModifiers(product: Product): Promise<void> {
    if (hasModifiers(product)) {
      await this.askModifiers(product, this.choice()?.modifiers);
    }
  }

  /**
   * Without a choice the sheet closes with undefined, and the combo leaves its group as it was.
   */
  protected async submitChoose(): Promise<void> {
    await this.dismiss(this.choice() ?? undefined);
  }

  /** The choice stays as it was when the buyer leaves the product's card without confirming. */
  private async askModifiers(product: Product, modifiers: ModifiersValue | undefined): Promise<void> {
    // A product without modifiers gets an empty object, which is truthy and so passes the check
    // below like a confirmed card. An undefined or refused answer fails it and keeps the earlier
    // choice.
    const answer = hasModifiers(product)
      ? await this.nav.openModal('ShopProductViewModal', { product, fromKit: true, modifiers })
      : {};
    if (answer && !isRefused(answer)) {
      this.choice.set({ id: product.id, modifiers: answer });
    }
  }
}
