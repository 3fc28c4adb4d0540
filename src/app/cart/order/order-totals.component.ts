/*
 * Shows the sums of the cart's last calculation and adds nothing up itself, save for the number of
 * items. Services are lines of the cart like dishes, so they are taken off that number and get
 * rows of their own: a count of 5 with 2 service lines shows 3. During a new calculation the item
 * count and the services turn into spinners, while the other sums stay as they were. A sum that
 * isn't known yet is a dash, and a discount or bonus payment of 0 has no row.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { isService } from '../../ordering/cart/cart';
import { CartStore } from '../../ordering/cart/cart.store';

/** What the order comes to, by its last calculation. */
@Component({
  selector: 'app-order-totals',
  imports: [IonSpinner],
  template: `
    @let sums = cart.calcedCart();
    <dl>
      <div>
        <dt>Позиций:</dt>
        <dd [class.wrong]="isWrong()">
          @if (cart.loading()) {
            <ion-spinner name="dots" aria-label="Считаем" />
          } @else {
            {{ cart.count() - services().length }}
          }
        </dd>
      </div>
      <div>
        <dt>Сумма заказа:</dt>
        <dd>{{ sums.purchaseAmount ?? '—' }} ₽</dd>
      </div>
      @if (sums.discountKavrel) {
        <div>
          <dt>Скидка:</dt>
          <dd>-{{ sums.discountKavrel }} ₽</dd>
        </div>
      }
      @if ((sums.writeOffBonus ?? 0) > 0) {
        <div>
          <dt>Оплата бонусами:</dt>
          <dd>-{{ sums.writeOffBonus }} ₽</dd>
        </div>
      }
      @for (line of services(); track line.product.id) {
        <div>
          <dt>{{ line.product.name }}:</dt>
          <dd [class.wrong]="isWrong()">
            @if (cart.loading()) {
              <ion-spinner name="dots" aria-label="Считаем" />
            } @else {
              {{ line.amount ?? line.sum }}
            }
            ₽
          </dd>
        </div>
      }
      <div class="sum">
        <dt>Итого к оплате:</dt>
        <dd>{{ sums.paymentAmount ?? '—' }} ₽</dd>
      </div>
    </dl>
  `,
  styleUrl: './order-totals.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderTotalsComponent {
  protected readonly cart = inject(CartStore);

  /** Delivery and the like: the sum before them is that of the dishes alone. */
  protected readonly services = computed(() =>
    Object.values(this.cart.products()).filter(({ product }) => isService(product)),
  );
  /**
   * A missing list of errors and an empty one both mean that nothing is wrong; one message is
   * enough to mark the count and the services.
   */
  protected readonly isWrong = computed(() => !!this.cart.calcedCart().errorMessages?.length);
}
