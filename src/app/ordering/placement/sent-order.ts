import type { PlaceOrderRequest } from '../../backend/types/order';
import type { CartData } from '../cart/cart';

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
