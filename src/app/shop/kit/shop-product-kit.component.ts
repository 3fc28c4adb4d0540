/*
 * Keeps one choice for each group of a kit and passes every change on to the cart service and the
 * parent. At the start it takes up the kit stored in the cart, or else fills the required groups
 * with their first product. A tap on a row opens the selection sheet, whose answer replaces the
 * choice of that group alone. Both paths end in `setValue`, which keeps the local signal, the cart
 * service and the listeners in step.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { NavService } from '../../core/nav/nav.service';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import type { KitChoice, KitValue } from '../../ordering/catalog/choices';
import { chosenItem, fittingChoice } from '../../ordering/catalog/kit';
import { hasKit, type KitGroup, type Product } from '../../ordering/catalog/product';
import { defaultModifiers } from '../modifiers/modifier-choice';
import { ShopProductKitItemComponent } from './shop-product-kit-item.component';

/** What a kit is put together from: a product for each of its groups, any of which may be changed. */
@Component({
  selector: 'app-shop-product-kit',
  imports: [ShopProductKitItemComponent],
  template: `
    @for (group of groups(); track group.id) {
      <app-shop-product-kit-item
        buttonLabel="Изменить"
        [product]="itemOf(group)"
        (buttonClick)="onProductChange(group)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--s-3);

      &:empty {
        display: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductKitComponent implements OnInit {
  private readonly nav = inject(NavService);
  private readonly shopCart = inject(ShopCartService);

  readonly product = input.required<Product>();
  // Screens listen to this name; browsers' own `change` doesn't come from a component.
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly change = output<KitValue>();

  protected readonly groups = signal<readonly KitGroup[]>([]);
  private readonly value = signal<KitValue>({ groups: {} });

  /**
   * Runs once, so a different `product` set later doesn't rebuild the groups. A product without a
   * kit leaves the list empty and emits nothing.
   */
  ngOnInit(): void {
    const product = this.product();
    if (!hasKit(product)) {
      return;
    }
    const groups = product.kit?.groups ?? [];
    // Required groups come first, and each half keeps its order: optional A, required B, optional
    // C are shown as B, A, C.
    this.groups.set([
      ...groups.filter((group) => group.required),
      ...groups.filter((group) => !group.required),
    ]);
    // A kit from the cart goes through `fittingChoice`, since its items may have left the menu
    // meanwhile.
    const kept = this.shopCart.getCart()?.products[product.id]?.kit;
    this.setValue(
      kept
        ? fittingChoice(product, kept)
        : { groups: Object.fromEntries(groups.map((group) => [group.id, firstChoice(group)])) },
    );
  }

  protected itemOf(group: KitGroup): Product | undefined {
    return chosenItem(group, this.value().groups[group.id]);
  }

  protected async onProductChange(group: KitGroup): Promise<void> {
    const answer = await this.nav.openModal('ShopProductKitSelectModalComponent', {
      products: group.items,
      selectedProduct: this.itemOf(group),
      required: group.required,
    });
    // Looks for the key and not for a truthy product, because null is a valid answer that empties
    // an optional group.
    if (answer && 'product' in answer) {
      const choice = answer.product && choiceOf(answer.product);
      this.setValue({ groups: { ...this.value().groups, [group.id]: choice } });
    }
  }

  /**
   * The parent hears of the change last, after the signal and the cart service have been given the
   * new value.
   */
  private setValue(value: KitValue): void {
    this.value.set(value);
    this.shopCart.setKitGroupsForProductId(this.product().id, value.groups);
    this.change.emit(value);
  }
}

/**
 * An optional group, or a required one without items, starts with null.
 */
function firstChoice({ required, items: [first] }: KitGroup): KitChoice | null {
  return required && first ? choiceOf(first) : null;
}

function choiceOf(product: Product): KitChoice {
  return { id: product.id, modifiers: defaultModifiers(product) };
}
