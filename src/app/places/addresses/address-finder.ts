import { inject, Injectable, signal } from '@angular/core';
import { firstValueFrom, from, timeout } from 'rxjs';
import { newestOnly } from '../../core/newest-only';
import { MapsDevice } from '../../platform/maps/maps-device';
import type { FoundPlace, GeocodeAnswer, GeocodeOptions, Pair, Suggestion } from '../../platform/maps/ymaps';
import { placeKey } from '../map/yandex-map.component';
import { AddressForm } from './address-form';
import { readPremiseNumber } from './premise-number';

/** How long the map service may think about an address. */
const PATIENCE_MS = 10_000;
const HOUSE = { kind: 'house', results: 1 } as const;
/** How far from the map's middle its city may reach, in degrees. */
const CITY_REACH: Pair = [0.3, 0.6];

/** Finds a house by its place or its name and fills a form with it; each sheet provides a finder of its own. */
@Injectable()
export class AddressFinder {
  private readonly library = inject(MapsDevice);

  readonly form = new AddressForm();
  /** The address line: the house that was found, or what the buyer is typing. */
  readonly line = signal('');
  readonly suggestions = signal<readonly Suggestion[]>([]);

  /** The address line that the parts of the form belong to. */
  foundLine = '';
  private foundPlace = '';
  /** Whether the last question got no answer; the form may then hold another place's. */
  isUnanswered = false;
  /** Settled when the last question has been answered. */
  private answered: Promise<unknown> = Promise.resolve();

  private readonly beginGeocoding = newestOnly();
  private readonly beginSuggesting = newestOnly();

  /** The address line, when it isn't the one that the map gave. */
  typedLine(): string {
    const line = this.line().trim();
    return line === this.foundLine ? '' : line;
  }

  /** Resolves when no question is open: the form may get a newer one while it waits. */
  async settled(): Promise<void> {
    for (let awaited; awaited !== this.answered;) {
      awaited = this.answered;
      await awaited;
    }
  }

  async type(text: string): Promise<void> {
    if (text !== this.foundLine) {
      this.forgetQuestion();
    }
    this.line.set(text);
    const isNewest = this.beginSuggesting();
    try {
      const found = await (await this.library.load()).suggest(text);
      if (isNewest()) {
        this.suggestions.set(found);
      }
    } catch (error) {
      console.warn('[AddressFinder] no suggestions', error);
    }
  }

  /** Takes the house at a place; where there is none, the form is emptied, unless its own house stands there. */
  findAt(place: Pair): void {
    this.answered = this.geocode(place).then((answer) => {
      const found = answer?.geoObjects.get(0);
      if (found || (answer && placeKey(place) !== this.foundPlace)) {
        this.fill(found);
      }
    });
  }

  /** Takes the house of that name, and tells its place. A name that the map doesn't know stays in its line. */
  find(name: string): Promise<Pair | undefined> {
    this.line.set(name);
    return this.take(this.geocode(name));
  }

  /** A street of the typed name in the city around a place comes before all others. */
  findTyped([latitude, longitude]: Pair): Promise<Pair | undefined> {
    const name = this.typedLine();
    const [height, width] = CITY_REACH;
    const city: Partial<GeocodeOptions> = {
      boundedBy: [
        [latitude - height, longitude - width],
        [latitude + height, longitude + width],
      ],
      strictBounds: true,
    };
    return this.take(
      this.geocode(name, city).then((answer) =>
        answer && !answer.geoObjects.get(0) ? this.geocode(name) : answer,
      ),
    );
  }

  clear(): void {
    this.forgetQuestion();
    this.fill(undefined);
  }

  /** An answer that is still on its way must not replace what stands there now. */
  private forgetQuestion(): void {
    this.beginGeocoding();
    this.answered = Promise.resolve();
  }

  private take(answer: Promise<GeocodeAnswer | undefined>): Promise<Pair | undefined> {
    const taken = answer.then((answer) => {
      const found = answer?.geoObjects.get(0);
      return found ? this.fill(found) : undefined;
    });
    this.answered = taken;
    return taken;
  }

  /** Nothing when a newer question has been asked, or when there is no answer. */
  private async geocode(
    what: Pair | string,
    where: Partial<GeocodeOptions> = {},
  ): Promise<GeocodeAnswer | undefined> {
    const isNewest = this.beginGeocoding();
    this.isUnanswered = false;
    const asking = this.library.load().then((ymaps) => ymaps.geocode(what, { ...HOUSE, ...where }));
    try {
      const answer = await firstValueFrom(from(asking).pipe(timeout(PATIENCE_MS)));
      return isNewest() ? answer : undefined;
    } catch (error) {
      console.warn('[AddressFinder] no address', error);
      this.isUnanswered ||= isNewest();
      return undefined;
    }
  }

  private fill(found: FoundPlace | null | undefined): Pair | undefined {
    this.foundLine = found?.getAddressLine() ?? '';
    this.line.set(this.foundLine);
    this.form.set({
      city: found?.getLocalities().join(', ') ?? '',
      street: found?.getThoroughfare() ?? '',
      ...readPremiseNumber(found?.getPremiseNumber()),
    });
    const place = found?.geometry.getCoordinates() as Pair | undefined;
    this.foundPlace = place ? placeKey(place) : '';
    return place;
  }
}
