/*
 * Drives the offline page through its rendered button and text, with the network, the saved codes
 * and navigation replaced by stubs. `open` builds a fresh page for a given network status and
 * device answer; the tests then press the button or report the app's return and look at the
 * outcome.
 */
import { TestBed } from '@angular/core/testing';
import { of, Subject } from 'rxjs';
import { NetworkStateService } from '../../backend/network/network-state.service';
import { NetworkStatus } from '../../platform/network-status';
import { AlertService } from '../../core/alert/alert.service';
import { NavService } from '../../core/nav/nav.service';
import { OrderCodeService } from '../../ordering/till-code/order-code.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { AppDevice } from '../../platform/app-device';
import { NetworkDevice } from '../../platform/network-device';
import { OfflinePage } from './offline.page';

const mainWithReload = vi.fn(async () => undefined);
const getStoredCodeHtml = vi.fn(async () => [{ html: '777' }]);
const returned = new Subject<void>();

/**
 * By default both sources deny a connection. The mocks are shared by the whole file, so their
 * recorded calls are cleared here and each count starts at zero; their implementations stay.
 */
async function open(status = NetworkStatus.Error, isConnected = false) {
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      { provide: NetworkStateService, useValue: { networkStatus: () => of(status) } },
      { provide: NetworkDevice, useValue: { isConnected: async () => isConnected } },
      { provide: AppDevice, useValue: { returned } },
      { provide: AlertService, useValue: { removeAllAlerts: async () => undefined } },
      { provide: ModalCtrlService, useValue: { closeForGood: async () => undefined } },
      { provide: OrderCodeService, useValue: { getStoredCodeHtml } },
      { provide: NavService, useValue: { mainWithReload } },
    ],
  });
  const page = TestBed.createComponent(OfflinePage);
  await page.whenStable();
  return page;
}

// One good sign is enough to restart: a status other than `Error` in the first row, the device's
// own answer in the second. With neither, the press does nothing.
it.each([
  ['a slow network', NetworkStatus.Slow, false, 1],
  ['a backend that was down', NetworkStatus.Error, true, 1],
  ['no network', NetworkStatus.Error, false, 0],
])('with %s "Обновить" starts the app anew or waits', async (_, status, isConnected, starts) => {
  const page = await open(status, isConnected);
  page.nativeElement.querySelector('button').click();
  await page.whenStable();
  expect(mainWithReload).toHaveBeenCalledTimes(starts);
});

it('a code that has run out meanwhile is gone when the guest comes back', async () => {
  const page = await open();
  // The codes load asynchronously, so the text is polled. Seeing 777 first also proves that the
  // initial load is over and cannot use up the empty answer prepared next.
  await vi.waitFor(() => expect(page.nativeElement.textContent).toContain('777'));
  // Holds for one call only, so it must be set before `returned` fires.
  getStoredCodeHtml.mockResolvedValueOnce([]);
  returned.next();
  await vi.waitFor(() => expect(page.nativeElement.textContent).not.toContain('777'));
});
