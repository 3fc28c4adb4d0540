import { ChangeDetectionStrategy, Component, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { NetworkStateService } from '../../backend/network/network-state.service';
import { NetworkStatus } from '../../platform/network-status';
import { ClockService } from '../../core/clock.service';
import { LineIconComponent } from '../../core/ui/line-icon.component';
import { NavService } from '../../core/nav/nav.service';
import { OrderCodeService } from '../../ordering/till-code/order-code.service';
import { TillCodesComponent } from '../../core/till-code/till-codes.component';
import { NetworkDevice } from '../../platform/network-device';
import { clearScreen } from '../dead-end';
import { LateStartService } from '../start/late-start.service';

/** Stands in for the app without a connection; the buyer's saved codes still work at the till. */
@Component({
  selector: 'app-offline-page',
  imports: [IonContent, LineIconComponent, TillCodesComponent],
  templateUrl: './offline.page.html',
  styleUrl: '../service-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfflinePage {
  private readonly device = inject(NetworkDevice);
  private readonly nav = inject(NavService);
  private readonly orderCode = inject(OrderCodeService);

  /** Whether the start goes on behind this page. */
  protected readonly isLoading = inject(LateStartService).isUnderWay;
  /** The codes to show, as markup. */
  protected readonly codeTemplateHtml = signal<string[]>([]);

  private readonly cleared = clearScreen();
  private hasNetworkConnection = false;

  constructor() {
    const clock = inject(ClockService);
    // A code may run out while the page stands there.
    effect(() => {
      clock.now();
      void this.loadCode();
    });
    inject(NetworkStateService)
      .networkStatus()
      .pipe(takeUntilDestroyed())
      .subscribe((status) => {
        this.hasNetworkConnection ||= status !== NetworkStatus.Error;
      });
  }

  protected async refreshConnectionInfo(): Promise<void> {
    // After a failure of the backend the status stays bad until the next request, and none follows here.
    if (this.hasNetworkConnection || (await this.device.isConnected())) {
      await this.nav.mainWithReload();
    }
  }

  private async loadCode(): Promise<void> {
    await this.cleared;
    this.codeTemplateHtml.set((await this.orderCode.getStoredCodeHtml()).map(({ html }) => html));
  }
}
