import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged } from 'rxjs';
import { ApiHelperService, type CachedResponse } from '../backend/api-helper.service';
import type { MainPageAnswer } from '../backend/types/main-page';
import { CartStore } from '../ordering/cart/cart.store';
import { MainMenuService } from '../navigation/main-menu.service';
import type { Id } from '../backend/types/id';

interface MainPageQuery {
  city_id?: Id;
}

/** Knows how the main page is asked for, what the last run kept of it, and whether it is still loading. */
@Injectable({ providedIn: 'root' })
export class AppLoadingService {
  private readonly cart = inject(CartStore);
  private readonly mainMenu = inject(MainMenuService);
  private readonly helper = inject(ApiHelperService);
  private readonly loading = new BehaviorSubject(true);

  /** True until the first load of the main page has settled. */
  readonly isMainPageLoading = this.loading.pipe(distinctUntilChanged());

  /** A start knows the buyer's city late; until then the city of the last run counts. */
  getMainPageReqData(): Promise<MainPageQuery> {
    return this.mainMenu.cityQuery(this.cart.cityId());
  }

  /** The answer kept for this request, however old it is. */
  getMainPageCache(query: MainPageQuery): Promise<CachedResponse<MainPageAnswer> | undefined> {
    return this.helper.cached('main-page', query);
  }

  setMainPageSettled(): void {
    this.loading.next(false);
  }
}
