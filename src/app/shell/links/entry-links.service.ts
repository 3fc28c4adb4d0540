import { DOCUMENT } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { filter, firstValueFrom, map } from 'rxjs';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state.service';
import { NavigationActionService } from '../../navigation/navigation-action.service';
import { OrderStateService } from '../../ordering/table/order-state.service';
import { DESK_PARAMETER, TableLink } from '../../ordering/table/table-link.service';
import { AppDevice } from '../../platform/app-device';
import { PlatformService } from '../../platform/platform.service';
import { getQrUrlDeskParam, pathInApp } from './links';

/** Follows links into the app. They wait for the main page, so that there is a way back from where they lead. */
@Injectable({ providedIn: 'root' })
export class EntryLinks {
  private readonly document = inject(DOCUMENT);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly appDevice = inject(AppDevice);
  private readonly platform = inject(PlatformService);
  private readonly loadingState = inject(AppLoadingStateService);
  private readonly actions = inject(NavigationActionService);
  private readonly tableLink = inject(TableLink);
  private readonly orderState = inject(OrderStateService);

  start(): void {
    this.appDevice.urlOpen.subscribe(({ url }) => void this.open(url));
    if (this.platform.isWeb) {
      void this.openStartAddress();
    }
  }

  private async open(url: string): Promise<void> {
    try {
      await this.mainPageLoaded();
      const link = new URL(url);
      const desk = link.searchParams.get(DESK_PARAMETER);
      if (desk) {
        this.registerDesk(desk);
      } else {
        await this.router.navigateByUrl(pathInApp(link));
      }
    } catch (error) {
      console.error('appUrlOpen error', error);
    }
  }

  /** In the web build the address of a table's code is that of the app itself. */
  private async openStartAddress(): Promise<void> {
    // Whoever reloads another page at his table comes to the main page to see just that, or because he has left.
    const isReloaded = /^#\/(?!main)/.test(this.document.location.hash);
    const seatedAt = isReloaded && this.orderState.getQrUrlDesk();
    try {
      await this.mainPageLoaded();
      const desk = this.route.queryParamMap.pipe(
        map((query) => getQrUrlDeskParam(query.get(DESK_PARAMETER), this.document.location.search)),
        filter(Boolean),
      );
      const code = await firstValueFrom(desk);
      if (code === seatedAt) {
        this.tableLink.spend();
      } else {
        this.registerDesk(code);
      }
    } catch (error) {
      console.error('Open desk for web error', error);
    }
  }

  private async mainPageLoaded(): Promise<void> {
    await firstValueFrom(this.loadingState.hasMainPageLoaded.pipe(filter(Boolean)));
  }

  private registerDesk(qrUrl: string): void {
    this.actions.doAction({ action: 'register_desk_from_deeplink', action_param: qrUrl });
  }
}
