import { TestBed } from '@angular/core/testing';
import type { ProductEntry } from '../../backend/types/catalog';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import type { CartDisplayItem } from '../../ordering/cart/cart';
import { toProduct } from '../../ordering/catalog/product';
import { CartLineComponent } from './cart-line.component';

it.each<[string, Partial<ProductEntry>, string[]]>([
  ['an ordinary dish', {}, []],
  ['what a promo code has brought', { is_promocode_item: true }, ['Больше']],
  ['a present', { is_promotional: true }, ['Меньше', 'Больше']],
])('of %s these buttons are off: %j', async (_, entry, off) => {
  TestBed.configureTestingModule({
    providers: [{ provide: AppSettingsStateService, useValue: {} }],
  });
  const line = TestBed.createComponent(CartLineComponent);
  const product = toProduct({ id: 'coffee', name: 'Кофе', price: 230, ...entry });
  line.componentRef.setInput('item', { product, count: 2, sum: 460 } as CartDisplayItem);
  await line.whenStable();
  const buttons = (line.nativeElement as HTMLElement).querySelectorAll<HTMLButtonElement>('button:disabled');
  expect([...buttons].map((button) => button.getAttribute('aria-label'))).toEqual(off);
});
