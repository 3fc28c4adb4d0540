import { list, record, text, type Call } from '../call.mts';
import { zoneOf } from '../data/delivery.mts';
import { CART_CODES } from '../data/promo-codes.mts';
import { totalBalance } from './buyer.mts';
import { priceLine, total, type PricedLine } from './pricing.mts';
import type { Buyer } from './types.mts';

/** What a cart costs right now, and what stands in the way of ordering it. */
export interface Bill {
  lines: PricedLine[];
  /** The dish that the promo code brings, one of `lines`. */
  present?: PricedLine;
  /** Ids of the gifts that pay for some of the dishes. */
  gifts: string[];
  /** Nothing when the order isn't delivered. */
  deliveryCost?: number;
  /** The dishes alone: delivery has a line of its own. */
  purchaseAmount: number;
  discount: number;
  maxWriteOff: number;
  writeOff: number;
  paymentAmount: number;
  /** The promo code, if it counts. */
  code?: string;
  errors: string[];
  warnings: string[];
}

/** Whoever has left a table that he hasn't paid for orders like everybody else. */
export function orderTypeOf(buyer: Buyer): string {
  return text(buyer.values.type) || (buyer.table ? 'in_institution' : 'takeaway');
}

export function billFor({ body }: Call, buyer: Buyer): Bill {
  const salePointId = text(body.physical_sale_point_id);
  const ordered = list(body.items)
    // What a promo code brought at the last calculation comes anew with the code.
    .filter((item) => !record(item).is_promotional)
    .flatMap((item) => priceLine(item, salePointId) ?? []);
  const gifts = takeGifts(ordered, buyer);
  const dishes = total(ordered);
  const promotion = promotionFor(text(body.promocodeText).toUpperCase(), dishes, buyer);
  const delivery = ordered.length ? deliveryFor(buyer, dishes) : {};

  const discount = promotion.present?.amount ?? Math.round(dishes * (promotion.share ?? 0));
  const purchaseAmount = dishes + (promotion.present?.amount ?? 0);
  const maxWriteOff = Math.floor(
    Math.min(totalBalance(buyer), (dishes - (promotion.share ? discount : 0)) / 2),
  );
  const asked =
    body.writeOffType === 'max' ? maxWriteOff : Number(body.writeOffBonus ?? body.write_off_bonus);
  const writeOff = Math.min(Math.max(0, Math.floor(asked) || 0), maxWriteOff);
  return {
    lines: [...ordered, ...(promotion.present ? [promotion.present] : [])],
    present: promotion.present,
    gifts,
    deliveryCost: delivery.cost,
    purchaseAmount,
    discount,
    maxWriteOff,
    writeOff,
    paymentAmount: purchaseAmount - discount - writeOff + (delivery.cost ?? 0),
    code: promotion.code,
    errors: [
      ...ordered
        .filter(({ refusal }) => refusal)
        .map(({ name, refusal }) => `${name}: ${refusal.toLowerCase()}`),
      ...((gifts.length || promotion.present) && !dishes ? ['Добавьте к подарку что-нибудь ещё'] : []),
      ...(ordered.length && delivery.error ? [delivery.error] : []),
    ],
    warnings: promotion.warning ? [promotion.warning] : [],
  };
}

/** Gifts that the app can take are used up by the dishes they are for, a piece each, which then costs nothing. */
function takeGifts(lines: PricedLine[], { gifts }: Buyer): string[] {
  const left = lines.map((line) => ({ line, product: line.product, quantity: line.quantity }));
  return gifts.filter(isForCart).flatMap((id) => {
    const found = left.find(({ product, quantity }) => product.id === id && quantity >= 1);
    if (!found) {
      return [];
    }
    found.quantity--;
    found.line.amount -= found.product.price;
    return id;
  });
}

/** Coffee is made while the guest waits, so that gift is for the till only. */
export function isForCart(giftId: string): boolean {
  return giftId !== 'cappuccino';
}

interface Promotion {
  code?: string;
  share?: number;
  present?: PricedLine;
  warning?: string;
}

/** A code that doesn't count brings nothing, and the app tells the guest so: he can order all the same. */
function promotionFor(code: string, sum: number, { usedPromoCodes }: Buyer): Promotion {
  const terms = CART_CODES.get(code);
  if (!terms || terms.isExpired || usedPromoCodes.includes(code)) {
    return {};
  }
  if (sum < (terms.from ?? 0)) {
    return { warning: `Промокод действует на заказы от ${terms.from} ₽` };
  }
  return {
    code,
    share: terms.share,
    present: terms.gift ? priceLine({ id: terms.gift, count: 1 }) : undefined,
  };
}

function deliveryFor(buyer: Buyer, sum: number): { cost?: number; error?: string } {
  const address = buyer.addresses.find(({ id }) => id === buyer.values.address_id);
  if (orderTypeOf(buyer) !== 'delivery' || !address) {
    return {};
  }
  const { cost, freeFrom, minimum } = zoneOf(address);
  return {
    cost: sum < freeFrom ? cost : 0,
    ...(sum < minimum && { error: `По этому адресу доставляем заказы от ${minimum} ₽` }),
  };
}
