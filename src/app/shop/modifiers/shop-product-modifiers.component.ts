import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  output,
  signal,
} from '@angular/core';
import { NgTemplateOutlet } from '@angular/common';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import { QuantityIncrementerComponent } from '../../core/controls/quantity-incrementer.component';
import { ShopCartService } from '../../ordering/cart/shop-cart.service';
import type { ModifiersValue } from '../../ordering/catalog/choices';
import type { Modifier, Product } from '../../ordering/catalog/product';
import { ModifiersStateService } from '../../ordering/modifiers/modifiers-state.service';
import {
  checkedMember,
  groupLimit,
  initialChoice,
  prepareModifiers,
  type FullModifiersValue,
  type PreparedModifiers,
} from './modifier-choice';

/** The modifiers without a group, drawn like one that sets no limits. */
const ALONE = {
  id: '',
  name: 'Дополнительные ингредиенты',
  type: 'default',
  minAmount: 0,
  maxAmount: Infinity,
  limit: { min: false, max: false },
  checked: '',
} as const;

/** What can be had with a product: sizes, milk, extras. Keeps the choice within the kitchen's limits. */
@Component({
  selector: 'app-shop-product-modifiers',
  imports: [IonCheckbox, IonRadio, IonRadioGroup, NgTemplateOutlet, QuantityIncrementerComponent],
  templateUrl: './shop-product-modifiers.component.html',
  styleUrl: './shop-product-modifiers.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductModifiersComponent implements OnInit {
  private readonly shopCart = inject(ShopCartService);
  private readonly names = inject(ModifiersStateService);

  readonly product = input.required<Product>();
  /** Whether the product is part of a kit: then its choice belongs to the kit and not to a cart line. */
  readonly fromKit = input(false);
  /** The choice to begin with; without one, that of the product's cart line. */
  readonly stored = input<ModifiersValue | null>();

  // Screens listen to this name; browsers' own `change` doesn't come from a component.
  // eslint-disable-next-line @angular-eslint/no-output-native
  readonly change = output<ModifiersValue>();

  protected readonly modifiers = signal<PreparedModifiers>({ single: [], groups: [] });
  private readonly value = signal<FullModifiersValue>({ single: {}, groups: {} });

  /** The groups, and after them what stands alone. */
  protected readonly groups = computed(() => {
    const { single, groups } = this.modifiers();
    const value = this.value();
    return [
      ...groups.map((group) => {
        const amounts = value.groups[group.id] ?? {};
        return {
          ...group,
          amounts,
          limit: groupLimit(group, amounts),
          checked: checkedMember(group, amounts),
        };
      }),
      ...(single.length > 0 ? [{ ...ALONE, modifiers: single, amounts: value.single }] : []),
    ];
  });

  ngOnInit(): void {
    const { id, modifiers, modifiers_info } = this.product();
    if (Object.keys(modifiers_info).length > 0) {
      this.names.setModifiers(id, modifiers_info);
    }
    const prepared = prepareModifiers(modifiers);
    this.modifiers.set(prepared);
    const stored = this.stored() ?? (this.fromKit() ? null : this.shopCart.getModifiersForProductId(id));
    this.setValue(initialChoice(prepared, stored));
  }

  protected setAmount(groupId: string, id: string, amount: number): void {
    const value = this.value();
    const amounts = groupId === ALONE.id ? value.single : value.groups[groupId];
    if (amounts?.[id] === amount) {
      return;
    }
    if (groupId === ALONE.id) {
      this.setValue({ ...value, single: { ...amounts, [id]: amount } });
    } else {
      this.setGroup(groupId, { ...amounts, [id]: amount });
    }
  }

  /** No id: the chosen one was tapped again. */
  protected choose(groupId: string, id: string | undefined): void {
    const members = Object.keys(this.value().groups[groupId] ?? {});
    this.setGroup(groupId, Object.fromEntries(members.map((member) => [member, member === id ? 1 : 0])));
  }

  protected nameOf(modifier: Modifier): string {
    return modifier.name || (this.known(modifier)?.name ?? '');
  }

  protected priceOf(modifier: Modifier): number {
    return modifier.price || (this.known(modifier)?.price ?? 0);
  }

  /** A product from the cart may have lost the names that the catalog gave. */
  private known({ id }: Modifier) {
    return this.names.getModifiers()[this.product().id]?.[id];
  }

  private setGroup(groupId: string, amounts: Readonly<Record<string, number>>): void {
    const value = this.value();
    this.setValue({ ...value, groups: { ...value.groups, [groupId]: amounts } });
  }

  private setValue(value: FullModifiersValue): void {
    this.value.set(value);
    if (!this.fromKit()) {
      this.shopCart.setModifiersForProductId(this.product().id, value);
    }
    this.change.emit(value);
  }
}
