import { inject, Injectable } from '@angular/core';
import { createSelector, Store } from '@ngxs/store';
import { filter, firstValueFrom } from 'rxjs';
import { PlatformService } from '../../platform/platform.service';
import { NavService } from '../nav/nav.service';
import { pageGlobals } from '../../platform/page-globals';
import { MobileStorageManager } from '../storage/mobile-storage.manager';
import {
  ResetAppState,
  SetLoadingErrorState,
  SetLoadingState,
  SetOrganizationId,
  SetOrganizations,
  SetReadyToDisplayState,
  SetReadyToLoadState,
} from './app.actions';
import { APP_STATE } from './app.state';
import { LoadingStatus } from './loading-status';
import type { Organization } from './organization';

/** Chooses the organization that this run serves and tells how far the start has got. */
@Injectable({ providedIn: 'root' })
export class AppStateService {
  private readonly store = inject(Store);
  private readonly nav = inject(NavService);
  private readonly storageManager = inject(MobileStorageManager);
  private readonly platform = inject(PlatformService);
  private inited = false;

  readonly loadingStatus = this.store.select(createSelector([APP_STATE], (state) => state.loadingStatus));
  /** Gives its first value once an organization is chosen. */
  readonly readyToLoad = this.loadingStatus.pipe(filter((status) => status > LoadingStatus.NotReady));
  readonly organizations = this.store.select(createSelector([APP_STATE], (state) => state.organizations));
  readonly currentOrganization = this.store.select(
    createSelector([APP_STATE], ({ organizations, organizationId }) =>
      organizations.find(({ id }) => id === organizationId),
    ),
  );

  getOrganizationId(): string {
    return this.store.selectSnapshot(APP_STATE).organizationId;
  }

  /** A change from one organization to another first forgets what the device kept for the old one. */
  async setOrganizationId(id: string): Promise<void> {
    const current = this.getOrganizationId();
    if (current && current !== id) {
      await this.storageManager.leave();
    }
    await this.dispatch(new SetOrganizationId(id));
  }

  setOrganizations(organizations: readonly Organization[]): Promise<void> {
    return this.dispatch(new SetOrganizations(organizations));
  }

  resetState(): Promise<void> {
    return this.dispatch(new ResetAppState());
  }

  setReadyToLoadState(): void {
    this.store.dispatch(new SetReadyToLoadState());
  }

  setLoadingState(): void {
    this.store.dispatch(new SetLoadingState());
  }

  setReadyToDisplayState(): void {
    this.store.dispatch(new SetReadyToDisplayState());
  }

  setLoadingErrorState(): void {
    this.store.dispatch(new SetLoadingErrorState());
  }

  /** Goes on with the organization of an earlier run, or the build's only one, else lets the buyer choose. */
  async init(): Promise<void> {
    if (this.inited) {
      return;
    }
    this.inited = true;
    await this.storageManager.load();
    const organizations = JSON.parse(pageGlobals.ORGANIZATIONS ?? '[]') as Organization[];
    await this.setOrganizations(organizations);

    const storedId = this.getOrganizationId();
    if (organizations.some(({ id }) => id === storedId)) {
      pageGlobals.ORGANIZATION_ID = storedId;
      return this.startLoading();
    }
    if (storedId) {
      await this.storageManager.clear();
    }
    await this.resetState();
    await this.setOrganizations(organizations);
    const [only, ...others] = organizations;
    if (!only || others.length) {
      await this.nav.setCountry();
      return;
    }
    await this.setOrganizationId(only.id);
    return this.startLoading();
  }

  /** On Android the stub page renews the splash screen first and then says that loading may begin. */
  private async startLoading(): Promise<void> {
    if (this.platform.isAndroid) {
      // The address keeps the page that a link may have asked for.
      await this.nav.navigateRoot('/stub', { animated: false, skipLocationChange: true });
    } else {
      this.setReadyToLoadState();
    }
  }

  private dispatch(action: object): Promise<void> {
    return firstValueFrom(this.store.dispatch(action));
  }
}
