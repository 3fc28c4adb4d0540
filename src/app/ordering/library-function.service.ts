/*
 * Offers helpers for dates, prices, texts and products through one injectable service. Most
 * members hand over to an imported function, some after unwrapping a row or a period. Two do more:
 * one picks a text and shows it through AlertService, the other loads the catalog through
 * ApiService and searches it. No data is kept between calls.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '../backend/api.service';
import type { ProductEntry } from '../backend/types/catalog';
import { AlertService } from '../core/alert/alert.service';
import { clockTime, isSameDay, isSameMinute, timeSpan, toDate, toIsoDay } from '../core/dates';
import { fitSize } from '../core/fit-size';
import { cutNumber, cutText } from '../core/texts';
import { comparableCardName } from './cards/card-names';
import { findInCatalog } from './catalog/catalog';
import { defaultFeature, hasKit, hasModifiers, type Product } from './catalog/product';
import { toProductRow, type ProductRow } from './catalog/product-row';
import { groupWord } from './group-words';
import { inHundredths, priceLine } from './prices';

/**
 * The first names of functions that now stand in files of their own subjects. New code imports those; few
 * callers are left here.
 */
@Injectable({ providedIn: 'root' })
export class LibraryFunctionService {
  private readonly alerts = inject(AlertService);
  private readonly api = inject(ApiService);

  /**
   * These fields hold the imported functions themselves, so they need no this and may be passed on
   * as callbacks.
   */
  readonly equallyDays = isSameDay;
  readonly equallyTime = isSameMinute;
  readonly getValidInt = clockTime;
  readonly getDefaultFeature = defaultFeature;
  readonly getCorrectGroupWord = groupWord;
  readonly getCorrectWeightOrPiece = priceLine;
  readonly getCorrectCardName = comparableCardName;
  readonly cutItemParams = inHundredths;
  readonly cutInputValue = cutNumber;
  readonly cutText = cutText;

  getProduct(product: ProductEntry): ProductRow {
    return toProductRow(product);
  }

  getIntervalString(period: { start_period: Date | string; end_period: Date | string }): string {
    return timeSpan(period.start_period, period.end_period);
  }

  getCorrectgabarites(width: number, height: number, largestSide = 100): { width: number; height: number } {
    return fitSize({ width, height }, largestSide);
  }

  checkModifiers({ product }: Pick<ProductRow, 'product'>): boolean {
    return hasModifiers(product);
  }

  checkKit({ product }: Pick<ProductRow, 'product'>): boolean {
    return hasKit(product);
  }

  /**
   * Goes through toDate first, so a text and a Date end as the same kind of day.
   */
  convertBirthDate(date: Date | string): string {
    return toIsoDay(toDate(date));
  }

  /** Tells that the kitchen or the café is closed at the chosen time. */
  async alertIfSalePointNotInPeriod(
    deliveryText: string | undefined,
    takeAwayText: string | undefined,
    isDelivery: boolean,
  ): Promise<void> {
    // With || an empty text, not just a missing one, gives way to the standard sentence.
    const text = isDelivery
      ? deliveryText ||
        'Мы с радостью примем ваш заказ во время работы кухни! Пожалуйста, укажите другое время доставки'
      : takeAwayText ||
        'Мы с радостью отдадим ваш заказ во время работы кафе! Пожалуйста, укажите другое время самовывоза';
    await this.alerts.alert('', text);
  }

  /** Looks a product up in the whole catalog. */
  async getProductFromProductId(id: string, showcaseId = ''): Promise<Product | undefined> {
    try {
      // Without a showcase the parameter is left out of the query, not sent empty.
      const query = showcaseId ? { product_showcase_id: showcaseId } : {};
      // The await inside the try matters: without it a failed request would reject past the catch.
      // The catalog is requested anew on each call.
      return findInCatalog(await this.api.productList(query), id);
    } catch (error) {
      // A caller gets undefined both for an unknown product and for a catalog that failed; only
      // the console tells them apart.
      console.error('[LibraryFunctionService] catalog not available', error);
      return undefined;
    }
  }
}
