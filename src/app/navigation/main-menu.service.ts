import { inject, Injectable } from '@angular/core';
import { ApiHelperService } from '../backend/api-helper.service';
import { ApiService } from '../backend/api.service';
import type { MainMenuAnswer } from '../backend/types/menu';
import { MainPageUpdateService } from '../core/main-page/main-page-update.service';
import type { Id } from '../backend/types/id';
import { STORAGE_KEYS } from '../core/storage/storage-keys';
import { StorageService } from '../core/storage/storage.service';
import { PlatformService } from '../platform/platform.service';
import { NavigationStateService } from './navigation-state.service';
import { SideMenuIconService } from './side-menu-icon.service';

/** Loads the side menu and the bottom menu of the buyer's city. */
@Injectable({ providedIn: 'root' })
export class MainMenuService {
  private readonly api = inject(ApiService);
  private readonly helper = inject(ApiHelperService);
  private readonly storage = inject(StorageService);
  private readonly platform = inject(PlatformService);
  private readonly icons = inject(SideMenuIconService);
  private readonly navigation = inject(NavigationStateService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);

  /** Without a city the one of the last load counts; `force` asks the backend, not the cache. */
  async callApiMainMenu(cityId?: Id | null, force = false): Promise<void> {
    this.setSideAndBottomMenu(await this.api.mainMenu(await this.cityQuery(cityId), force));
  }

  /** Shows the menus of the last run, however old, until they are loaded. */
  async restoreMainMenu(): Promise<void> {
    const stored = await this.helper.cached<MainMenuAnswer>('main-menu', await this.cityQuery());
    if (stored) {
      this.setSideAndBottomMenu(stored.response);
    }
  }

  setSideAndBottomMenu({ side_menu, bottom_menu }: MainMenuAnswer): void {
    const sideMenu = side_menu.filter(({ action }) => action !== 'invite_friend' || !this.platform.isAndroid);
    this.icons.setSrcForItems(sideMenu);
    this.icons.setSrcForItems(bottom_menu);
    this.navigation.setLeftMenuItems(sideMenu);
    this.navigation.setBottomMenuItems(bottom_menu);
    this.mainPageUpdate.changeFlagToUpdateNow();
  }

  /** What requests that depend on the buyer's city are asked with. */
  async cityQuery(cityId?: Id | null): Promise<{ city_id?: Id }> {
    const city = await this.prepareCityId(cityId);
    return city ? { city_id: city } : {};
  }

  async prepareCityId(cityId?: Id | null): Promise<Id> {
    if (cityId) {
      // Always a text, as the storage gives it back: kept answers are found by their request.
      await this.storage.set(STORAGE_KEYS.cityId, String(cityId));
      return String(cityId);
    }
    const { value } = await this.storage.get(STORAGE_KEYS.cityId);
    // The storage reads "true" and "false" as flags; neither is a city.
    return typeof value === 'string' ? value : '';
  }
}
