import { inject, Injectable } from '@angular/core';
import { ApiService } from '../backend/api.service';
import type { ProductEntry } from '../backend/types/catalog';
import type { PurchaseItem } from '../backend/types/purchase';
import { AlertService } from '../core/alert/alert.service';
import { findInCatalog } from './catalog/catalog';
import { parseBackendDate, toIsoDay } from '../core/dates';
import { defaultFeature, hasKit, hasModifiers, type Product, type ProductFeature } from './catalog/product';
import { toProductRow, type ProductRow } from './catalog/product-row';

/** What a bonus group's condition counts, by its type. */
const GROUP_WORDS: Partial<Record<number, string>> = {
  1: 'руб.',
  2: 'чеков(а)',
  3: 'приглашенных друзей',
  4: 'руб. у друзей',
  5: 'чеков(а) у друзей',
  6: 'руб.',
  7: 'чеков(а)',
  8: 'приглашенных друзей',
  9: 'руб. у друзей',
  10: 'чеков(а) у друзей',
  12: 'покупок(и)',
  13: 'покупок(и) у друзей',
  14: 'покупок(и) у друзей',
  15: 'покупок(и)',
};

/** Small things that screens of many rooms share. */
@Injectable({ providedIn: 'root' })
export class LibraryFunctionService {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);

  equallyDays(one: Date, other: Date): boolean {
    return one.toDateString() === other.toDateString();
  }

  /** Equal to the minute. */
  equallyTime(one: Date, other: Date): boolean {
    return this.equallyDays(one, other) && this.getValidInt(one) === this.getValidInt(other);
  }

  getDefaultFeature(product: Pick<Product, 'features'>): ProductFeature {
    return defaultFeature(product);
  }

  getProduct(product: ProductEntry): ProductRow {
    return toProductRow(product);
  }

  getIntervalString(period: { start_period: Date | string; end_period: Date | string }): string {
    return `с ${this.getValidInt(period.start_period)} до ${this.getValidInt(period.end_period)}`;
  }

  /** Local time as 09:30. */
  getValidInt(moment: Date | string): string {
    const date = toDate(moment);
    return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
  }

  /** Shrinks a size until its largest side fits, keeping its proportions. */
  getCorrectgabarites(width: number, height: number, largestSide = 100): { width: number; height: number } {
    const scale = Math.min(1, largestSide / Math.max(width, height));
    return { width: width * scale, height: height * scale };
  }

  /** Tells that the kitchen or the café is closed at the chosen time. */
  async alertIfSalePointNotInPeriod(
    deliveryText: string | undefined,
    takeAwayText: string | undefined,
    isDelivery: boolean,
  ): Promise<void> {
    const text = isDelivery
      ? deliveryText ||
        'Мы с радостью примем ваш заказ во время работы кухни! Пожалуйста, укажите другое время доставки'
      : takeAwayText ||
        'Мы с радостью отдадим ваш заказ во время работы кафе! Пожалуйста, укажите другое время самовывоза';
    await this.alert.alert('', text);
  }

  getCorrectGroupWord(conditionType: number): string {
    return GROUP_WORDS[conditionType] ?? '';
  }

  checkModifiers({ product }: Pick<ProductRow, 'product'>): boolean {
    return hasModifiers(product);
  }

  checkKit({ product }: Pick<ProductRow, 'product'>): boolean {
    return hasKit(product);
  }

  /** YYYY-MM-DD */
  convertBirthDate(date: Date | string): string {
    return toIsoDay(toDate(date));
  }

  /** At most `length` characters, the dots at the end included. */
  cutText(text: string | null | undefined, length: number): string {
    if (!text) {
      return '';
    }
    return text.length > length ? `${text.slice(0, length - 3)}...` : text;
  }

  cutItemParams(value: number | string): string {
    return Number(value).toFixed(2);
  }

  /** The price line of a purchase: "2 x 150 ₽". */
  getCorrectWeightOrPiece(item: Pick<PurchaseItem, 'unit_type' | 'quantity' | 'price' | 'amount'>): string {
    switch (item.unit_type || 'weight') {
      case 'weight':
        return `${this.cutItemParams(item.quantity)} x ${item.price} ₽`;
      case 'piece':
        return String(item.quantity) === '1' ? `${item.price} ₽` : `${item.quantity} x ${item.price} ₽`;
      default:
        return `${this.cutItemParams(item.amount)} ₽`;
    }
  }

  /** Looks a product up in the whole catalog. */
  async getProductFromProductId(id: string, showcaseId = ''): Promise<Product | undefined> {
    try {
      const query = showcaseId ? { product_showcase_id: showcaseId } : {};
      return findInCatalog(await this.api.productList(query), id);
    } catch (error) {
      console.error('[LibraryFunctionService] catalog not available', error);
      return undefined;
    }
  }

  /** Names of bank cards are compared in lower case. */
  getCorrectCardName(name: string): string {
    return name.toLowerCase();
  }

  /** Keeps a number field within a number of characters. */
  cutInputValue(text: string, length: number): string | number {
    if (text.length > length) {
      return text.slice(0, length);
    }
    return text && Number(text);
  }
}

function toDate(moment: Date | string): Date {
  return moment instanceof Date ? moment : (parseBackendDate(moment) ?? new Date(moment));
}

function twoDigits(value: number): string {
  return String(value).padStart(2, '0');
}
