import { inject, Injectable } from '@angular/core';
import { ApiHelperService, type CachedResponse } from '../backend/api-helper.service';
import type { MainPageAnswer } from '../backend/types/main-page';
import { CityStore } from '../ordering/city.store';
import { MainMenuService } from '../navigation/main-menu.service';
import type { Id } from '../backend/types/id';

interface MainPageQuery {
  city_id?: Id;
}

/** Knows how the main page is asked for, and what the last run kept of it. */
@Injectable({ providedIn: 'root' })
export class AppLoadingService {
  private readonly city = inject(CityStore);
  private readonly mainMenu = inject(MainMenuService);
  private readonly helper = inject(ApiHelperService);

  /** A start knows the buyer's city late; until then the city of the last run counts. */
  getMainPageReqData(): Promise<MainPageQuery> {
    return this.mainMenu.cityQuery(this.city.id());
  }

  /** The answer kept for this request, however old it is; the first one of all was asked for without a city. */
  async getMainPageCache(query: MainPageQuery): Promise<CachedResponse<MainPageAnswer> | undefined> {
    return (
      (await this.helper.cached<MainPageAnswer>('main-page', query)) ?? this.helper.cached('main-page', {})
    );
  }
}
