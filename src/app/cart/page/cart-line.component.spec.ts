/*
 * Checks which quantity buttons of a rendered cart line stay enabled, depending on the flags of
 * the product entry and on the count. Each row overrides a few fields of one base product and
 * lists the labels expected on the enabled buttons, in document order.
 */
import { TestBed } from '@angular/core/testing';
import type { ProductEntry } from '../../backend/types/catalog';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import type { CartDisplayItem } from '../../ordering/cart/cart';
import { toProduct } from '../../ordering/catalog/product';
import { CartLineComponent } from './cart-line.component';

it.each<[string, Partial<ProductEntry>, number, string[]]>([
  ['an ordinary dish', {}, 2, ['Меньше', 'Больше']],
  ['what a promo code has brought', { is_promocode_item: true }, 2, ['Меньше']],
  ['a dish that came with the code', { is_promotional: true }, 2, []],
  ['what the additions of presents cost', {}, 0, []],
])('lets the buyer change so much of %s', async (_, entry, count, on) => {
  TestBed.configureTestingModule({
    providers: [{ provide: AppSettingsStateService, useValue: {} }],
  });
  const line = TestBed.createComponent(CartLineComponent);
  const product = toProduct({ id: 'coffee', name: 'Кофе', price: 230, ...entry });
  // The input is required, so it has to be set before the first rendering; the cast allows an item
  // without its remaining fields.
  line.componentRef.setInput('item', { product, count, sum: 460 } as CartDisplayItem);
  await line.whenStable();
  const buttons = (line.nativeElement as HTMLElement).querySelectorAll('.money button:enabled');
  expect([...buttons].map((button) => button.getAttribute('aria-label'))).toEqual(on);
});
