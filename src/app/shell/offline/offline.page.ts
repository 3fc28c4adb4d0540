import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { wifiOutline } from 'ionicons/icons';
import { NetworkStateService } from '../../backend/network/network-state.service';
import { NetworkStatus } from '../../backend/network/network-status';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { OrderCodeService } from '../../core/order-code/order-code.service';
import { TillCodesComponent } from '../../core/order-code/till-codes.component';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';

/** Stands in for the app without a connection; the buyer's saved codes still work at the till. */
@Component({
  selector: 'app-offline-page',
  imports: [IonContent, IonIcon, TillCodesComponent],
  templateUrl: './offline.page.html',
  styleUrl: '../service-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfflinePage implements OnInit {
  private readonly alerts = inject(AlertService);
  private readonly modals = inject(ModalCtrlService);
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

  protected async refreshConnectionInfo(): Promise<void> {
    if (this.hasNetworkConnection) {
      await this.nav.mainWithReload();
    }
  }
}
