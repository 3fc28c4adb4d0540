import { Injectable } from '@angular/core';
import type { Product } from './product';

export type WeightUnit = 'gram' | 'kilogram' | 'ton';

const UNITS: Record<WeightUnit, { shortName: string; grams: number }> = {
  gram: { shortName: 'г', grams: 1 },
  kilogram: { shortName: 'кг', grams: 1000 },
  ton: { shortName: 'т', grams: 1_000_000 },
};

/** Converts the weights of products between the units the catalog names. */
@Injectable({ providedIn: 'root' })
export class WeightConverterService {
  getUnitCodeByShortName(shortName: string): WeightUnit | null {
    const codes = Object.keys(UNITS) as WeightUnit[];
    return codes.find((code) => UNITS[code].shortName === shortName) ?? null;
  }

  convert(from: WeightUnit, to: WeightUnit, value: number): number {
    return (value * UNITS[from].grams) / UNITS[to].grams;
  }

  toKilogram(shortName: string, value: number): number {
    return this.convertFrom(shortName, 'kilogram', value);
  }

  toTon(shortName: string, value: number): number {
    return this.convertFrom(shortName, 'ton', value);
  }

  /** How much of its unit a product is counted in: 0.1 kg, where the price is for a hundred grams. */
  unitSize({ unit, price_unit, price_factor }: Product): number {
    const from = this.getUnitCodeByShortName(price_unit);
    const to = this.getUnitCodeByShortName(unit);
    return from && to ? this.convert(from, to, price_factor || 1) : 1;
  }

  /** NaN for a unit that nobody knows. */
  private convertFrom(shortName: string, to: WeightUnit, value: number): number {
    const from = this.getUnitCodeByShortName(shortName);
    if (!from) {
      console.error(`Invalid unit shortname: ${shortName}`);
      return NaN;
    }
    return this.convert(from, to, value);
  }
}
