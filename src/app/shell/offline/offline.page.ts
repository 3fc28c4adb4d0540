import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { MenuController } from '@ionic/angular/menu-controller';
import type { ViewDidEnter } from '@ionic/angular';
import { wifiOutline } from 'ionicons/icons';
import { NetworkStateService } from '../../backend/network/network-state.service';
import { NetworkStatus } from '../../backend/network/network-status';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { OrderCodeService } from '../../ordering/till-code/order-code.service';
import { TillCodesComponent } from '../../core/till-code/till-codes.component';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { NetworkDevice } from '../../platform/network-device';

/** Stands in for the app without a connection; the buyer's saved codes still work at the till. */
@Component({
  selector: 'app-offline-page',
  imports: [IonContent, IonIcon, TillCodesComponent],
  templateUrl: './offline.page.html',
  styleUrl: '../service-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfflinePage implements OnInit, ViewDidEnter {
  private readonly alerts = inject(AlertService);
  private readonly modals = inject(ModalCtrlService);
  private readonly device = inject(NetworkDevice);
  private readonly menu = inject(MenuController);
  private readonly nav = inject(NavService);
  private readonly orderCode = inject(OrderCodeService);

  /** The codes to show, as markup. */
  protected readonly codeTemplateHtml = signal<string[]>([]);
  protected readonly icon = wifiOutline;

  private hasNetworkConnection = false;

  constructor() {
    inject(NetworkStateService)
      .networkStatus()
      .pipe(takeUntilDestroyed())
      .subscribe((status) => {
        this.hasNetworkConnection ||= status !== NetworkStatus.Error;
      });
  }

  async ngOnInit(): Promise<void> {
    await this.modals.removeAllModals();
    await this.alerts.removeAllAlerts();
    this.codeTemplateHtml.set(await this.orderCode.getStoredCodeHtml());
  }

  /** Its entries lead nowhere without a connection. */
  async ionViewDidEnter(): Promise<void> {
    await this.menu.swipeGesture(false, 'left');
  }

  protected async refreshConnectionInfo(): Promise<void> {
    // After a failure of the backend the status stays bad until the next request, and none follows here.
    if (this.hasNetworkConnection || (await this.device.isConnected())) {
      await this.nav.mainWithReload();
    }
  }
}
