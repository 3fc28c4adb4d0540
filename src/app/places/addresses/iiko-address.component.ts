/*
 * Offers two dependent selects: choosing a city loads its streets, and choosing a street completes
 * the pair. The chosen objects stay here in signals, while the parent gets only their names
 * through the outputs. Street requests may overlap when the city is changed quickly, so each reply
 * or failure is used only if it belongs to the latest choice.
 */
import {
  ChangeDetectionStrategy,
  Component,
  inject,
  type OnInit,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NgSelectComponent } from '@ng-select/ng-select';
import { ApiService } from '../../backend/api.service';
import type { NamedPlace } from '../../backend/types/place';
import { AlertService } from '../../core/alert/alert.service';
import { newestOnly } from '../../core/newest-only';
import { OrgService } from '../../core/org/org.service';

/** City and street from the lists of the till's system, which knows no others. */
@Component({
  selector: 'app-iiko-address',
  imports: [FormsModule, NgSelectComponent],
  template: `
    <ng-select
      bindLabel="name"
      notFoundText="Ничего не нашлось"
      [clearable]="false"
      [items]="cities()"
      [placeholder]="isIvenra ? 'Выберите страну' : 'Выберите город'"
      [ngModel]="city()"
      (change)="chooseCity($event)"
    />
    @if (city()) {
      <ng-select
        #streetSelect
        bindLabel="name"
        notFoundText="Ничего не нашлось"
        virtualScroll
        [clearable]="false"
        [items]="streets()"
        [placeholder]="isIvenra ? 'Выберите аудиторию' : 'Выберите улицу'"
        [searchFn]="searchStreet"
        [ngModel]="street()"
        (change)="chooseStreet($event)"
      />
    }
  `,
  styleUrl: './iiko-address.component.scss',
  // The select draws its own parts.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IikoAddressComponent implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly beginLoading = newestOnly();
  private readonly streetSelect = viewChild<NgSelectComponent>('streetSelect');

  readonly cityChosen = output<string>();
  readonly streetChosen = output<string>();

  protected readonly isIvenra = inject(OrgService).isIvenra;
  protected readonly cities = signal<NamedPlace[]>([]);
  protected readonly streets = signal<NamedPlace[]>([]);
  protected readonly city = signal<NamedPlace | null>(null);
  protected readonly street = signal<NamedPlace | null>(null);

  async ngOnInit(): Promise<void> {
    try {
      const { list } = await this.api.iikoCityList('');
      // Its streets are asked for by the id.
      this.cities.set(list.filter(({ id }) => id !== undefined));
    } catch (error) {
      await this.alerts.error(error);
    }
  }

  protected async chooseCity(city: NamedPlace): Promise<void> {
    const isNewest = this.beginLoading();
    // The old street and list go before the request, so they can't be shown under the new city.
    // streetChosen doesn't fire here; a listener learns of the change only through cityChosen.
    this.city.set(city);
    this.street.set(null);
    this.streets.set([]);
    this.cityChosen.emit(city.name);
    try {
      // The id is present because ngOnInit keeps only cities that have one.
      const { list } = await this.api.iikoStreetList(city.id!, '');
      if (isNewest()) {
        this.streets.set(list);
        // The street select is rendered only once a city is set, so it may be absent here, and
        // then nothing opens.
        this.streetSelect()?.open();
      }
    } catch (error) {
      // If city A fails after B was chosen, B must stay selected, so the late error is dropped
      // without an alert.
      if (isNewest()) {
        // The select tells of a city only when it is chosen anew.
        this.city.set(null);
        // An empty name takes back the one emitted before the request.
        this.cityChosen.emit('');
        await this.alerts.error(error);
      }
    }
  }

  protected chooseStreet(street: NamedPlace): void {
    this.street.set(street);
    this.streetChosen.emit(street.name);
  }

  /** Finds by the beginning of any word. */
  protected readonly searchStreet = (typed: string, { name }: NamedPlace): boolean => {
    const text = typed.toLowerCase();
    // The space put before both texts marks a word's start: "садовая" finds "Большая Садовая",
    // "довая" does not. Only spaces part words, so the second half of a hyphenated name isn't
    // found by itself. Empty input matches every name.
    return ` ${name.toLowerCase()}`.includes(` ${text}`);
  };
}
