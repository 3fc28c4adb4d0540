import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { NetworkStateService } from '../../backend/network/network-state.service';
import { NetworkStatus } from '../../platform/network-status';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { OrderCodeService } from '../../ordering/till-code/order-code.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { NetworkDevice } from '../../platform/network-device';
import { OfflinePage } from './offline.page';

it.each([
  ['a slow network', NetworkStatus.Slow, false, 1],
  ['a backend that was down', NetworkStatus.Error, true, 1],
  ['no network', NetworkStatus.Error, false, 0],
])('with %s "Обновить" starts the app anew or waits', async (_, status, isConnected, starts) => {
  const mainWithReload = vi.fn(async () => undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: NetworkStateService, useValue: { networkStatus: () => of(status) } },
      { provide: NetworkDevice, useValue: { isConnected: async () => isConnected } },
      { provide: AlertService, useValue: { removeAllAlerts: async () => undefined } },
      { provide: ModalCtrlService, useValue: { closeForGood: async () => undefined } },
      { provide: OrderCodeService, useValue: { getStoredCodeHtml: async () => [] } },
      { provide: NavService, useValue: { mainWithReload } },
    ],
  });
  const page = TestBed.createComponent(OfflinePage);
  await page.whenStable();
  page.nativeElement.querySelector('button').click();
  await page.whenStable();
  expect(mainWithReload).toHaveBeenCalledTimes(starts);
});
