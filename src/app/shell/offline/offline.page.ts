import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton, IonContent, IonIcon } from '@ionic/angular';
import { wifiOutline } from 'ionicons/icons';
import { NetworkStateService } from '../../backend/network/network-state.service';
import { NetworkStatus } from '../../backend/network/network-status';
import type { OrderCode } from '../../backend/types/loyalty';
import { AlertService } from '../../core/alert/alert.service';
import { parseBackendDate } from '../../core/dates';
import { NavService } from '../../core/nav/nav.service';
import { OrderCodeService } from '../../core/order-code/order-code.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { STORAGE_KEYS } from '../../core/storage/storage-keys';
import { StorageService } from '../../core/storage/storage.service';

/** Stands in for the app without a connection; the buyer's saved codes still work at the till. */
@Component({
  selector: 'app-offline-page',
  imports: [IonButton, IonContent, IonIcon],
  templateUrl: './offline.page.html',
  styleUrls: ['../service-page.scss', './offline.page.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OfflinePage implements OnInit {
  private readonly alerts = inject(AlertService);
  private readonly modals = inject(ModalCtrlService);
  private readonly nav = inject(NavService);
  private readonly orderCode = inject(OrderCodeService);
  private readonly storage = inject(StorageService);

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
    await this.loadCode();
  }

  protected async refreshConnectionInfo(): Promise<void> {
    if (this.hasNetworkConnection) {
      await this.nav.mainWithReload();
    }
  }

  /** Digits are read out to the cashier, so they stand larger. */
  protected isNumberCodeTemplate(html: string): boolean {
    return html !== '' && !Number.isNaN(Number(html));
  }

  private async loadCode(): Promise<void> {
    const { value } = await this.storage.get(STORAGE_KEYS.offlineCodes);
    if (typeof value !== 'string') {
      return;
    }
    const codes = (JSON.parse(value) as OrderCode[]).filter(isValid);
    const drawn = codes.map(({ type, order_code }) =>
      this.orderCode.getCodeHtmlByType(type, order_code),
    );
    this.codeTemplateHtml.set(await Promise.all(drawn));
  }
}

function isValid({ expired_at }: OrderCode): boolean {
  const expiry = parseBackendDate(expired_at);
  return !!expiry && expiry.getTime() > Date.now();
}
