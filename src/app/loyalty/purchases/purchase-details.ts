import type { PurchaseInfo } from '../../backend/types/purchase';

type DeliveryAddress = NonNullable<PurchaseInfo['order']>['delivery_address'];

/** Some addresses bring the word along: "Невский проспект". */
const STREET_KIND =
  /(^|\s)(ул|улица|пр|пр-т|просп|проспект|пер|переулок|наб|набережная|ш|шоссе|б-р|бульвар|пл|площадь|проезд|аллея|линия)(?=[\s.]|$)/i;

/** Takes the delivery out of the purchase's lines and tells its price beside them. */
export function detectDelivery({ purchase, ...answer }: PurchaseInfo): PurchaseInfo {
  const delivery = purchase.items.find(({ name }) => name === 'Доставка');
  return {
    ...answer,
    purchase: {
      ...purchase,
      items: purchase.items.filter((item) => item !== delivery),
      delivery_cost: delivery ? Number(delivery.amount) : purchase.delivery_cost,
    },
  };
}

/** One line; some brands deliver to streets whose houses have no numbers. */
export function getFullAddress(address: DeliveryAddress | null, isWithoutHouse = false): string {
  if (!address) {
    return '';
  }
  const { city, street, house, apartment } = address;
  return [
    city,
    street && (STREET_KIND.test(street) ? street : `ул. ${street}`),
    !isWithoutHouse && house && `дом ${house}`,
    apartment && `кв. ${apartment}`,
  ]
    .filter(Boolean)
    .join(', ');
}
