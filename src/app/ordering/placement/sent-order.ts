import type { PlaceOrderRequest } from '../../backend/types/order';
import { isService, type CartData } from '../cart/cart';
import { countedLines } from '../cart/cart-lines';

/** An order as it leaves the cart. */
export interface SentOrder {
  request: PlaceOrderRequest;
  cart: Pick<CartData, 'products' | 'sum'>;
  orderType: { code: number; name: string } | null;
  /** What is to be paid for it. */
  amount: number;
  /** Code of the table that it is sent from. */
  table: string;
}

export interface Dish {
  name: string;
  count: number;
}

export function dishesOf({ cart, request }: Pick<SentOrder, 'cart' | 'request'>): Dish[] {
  return countedLines(cart.products, request.promocodeText)
    .filter(({ product }) => !isService(product))
    .map(({ product: { name }, count }) => ({ name, count }));
}
