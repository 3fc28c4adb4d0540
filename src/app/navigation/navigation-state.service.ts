import { computed, inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { BehaviorSubject, distinctUntilChanged, map } from 'rxjs';
import type { MenuItem } from '../backend/types/menu';
import { OrderStateService } from '../ordering/table/order-state.service';
import { swapButton, type SwapMode } from './bottom-menu-button-swap';
import { SetBottomMenuItems, SetLeftMenuItems } from './navigation.actions';
import { NAVIGATION_STATE } from './navigation.state';

/** The app's two menus. */
@Injectable({ providedIn: 'root' })
export class NavigationStateService {
  private readonly store = inject(Store);
  private readonly orderState = inject(OrderStateService);
  private readonly state = this.store.selectSignal(NAVIGATION_STATE);
  private readonly state$ = this.store.select(NAVIGATION_STATE);

  /** The two lists for templates. */
  readonly leftMenu = computed(() => this.state().leftMenuItems);
  readonly bottomMenu = computed(() => this.state().bottomMenuItems);

  readonly leftMenuItems$ = this.state$.pipe(
    map(({ leftMenuItems }) => leftMenuItems),
    distinctUntilChanged(),
  );
  readonly bottomMenuItems$ = this.state$.pipe(
    map(({ bottomMenuItems }) => bottomMenuItems),
    distinctUntilChanged(),
  );
  readonly showBottomMenu$ = this.bottomMenuItems$.pipe(
    map((items) => items.length > 0),
    distinctUntilChanged(),
  );

  /** Whether there has been a bottom menu in this run; some pages keep its place from then on. */
  readonly shouldShowBottomMenu$ = new BehaviorSubject(false);

  get leftMenuItems(): readonly MenuItem[] {
    return this.leftMenu();
  }

  get bottomMenuItems(): readonly MenuItem[] {
    return this.bottomMenu();
  }

  get showBottomMenu(): boolean {
    return this.bottomMenu().length > 0;
  }

  setLeftMenuItems(items: readonly MenuItem[]): void {
    this.store.dispatch(new SetLeftMenuItems(items));
  }

  setBottomMenuItems(items: readonly MenuItem[]): void {
    if (items.length) {
      this.shouldShowBottomMenu$.next(true);
    }
    this.store.dispatch(new SetBottomMenuItems(this.getPreparedBottomMenuForRegDesk(items)));
  }

  /** The list as it should be now: with the waiter while the buyer sits at a table. */
  getPreparedBottomMenuForRegDesk(items: readonly MenuItem[]): readonly MenuItem[] {
    const mode = this.orderState.getIsMobileOrderActive() ? 'waiter' : 'profile';
    return this.setCorrectBottomMenuButtons(items, mode);
  }

  /** Works on copies, because lists in the store are frozen. */
  setCorrectBottomMenuButtons(items: readonly MenuItem[], mode: SwapMode): readonly MenuItem[] {
    return items.map((item) => swapButton(item, mode));
  }
}
