/*
 * Drives the registration modal through its real button with the scanner, alerts and table service
 * replaced by fakes. The `scan` helper sets everything up and presses the button, and each test
 * then chooses how the scanner answers: by failing, or by never settling. Waiting is done with
 * `vi.waitFor`, as the modal works through several promises after the click.
 */
import { TestBed } from '@angular/core/testing';
import { AlertService } from '../../core/alert/alert.service';
import { MobileOrderService } from '../../ordering/table/mobile-order.service';
import { BarcodeScannerDevice } from '../../platform/barcode-scanner-device';
import { PlatformService } from '../../platform/platform.service';
import { RegistrationDeskModalComponent } from './registration-desk.modal';

async function scan(answer: () => Promise<string>, isWeb = false) {
  const alert = vi.fn(async () => true);
  const registerDesk = vi.fn(async () => undefined);
  const scanner = { isAllowed: async () => true, scan: answer, stop: vi.fn(async () => undefined) };
  TestBed.configureTestingModule({
    providers: [
      { provide: AlertService, useValue: { alert } },
      { provide: MobileOrderService, useValue: { registerDesk } },
      { provide: BarcodeScannerDevice, useValue: scanner },
      { provide: PlatformService, useValue: { isWeb } },
    ],
  });
  const fixture = TestBed.createComponent(RegistrationDeskModalComponent);
  fixture.detectChanges();
  // Looked up anew on each call, because the template removes the button during a scan and creates
  // another afterwards.
  const button = () => fixture.nativeElement.querySelector('ion-button') as HTMLElement | null;
  button()!.click();
  // Searched in the whole document: the frame is attached to the body, outside the fixture's
  // element.
  const cancel = () =>
    document.querySelector<HTMLElement>('app-scan-frame button, app-scan-frame ion-button')!;
  return { alert, registerDesk, scanner, button, cancel, fixture };
}

it('tells the guest when there is no scanner, and shows the app again', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const { alert, registerDesk, scanner, button, fixture } = await scan(() =>
    Promise.reject(new Error('not implemented')),
  );
  await vi.waitFor(() => expect(alert).toHaveBeenCalledTimes(1));
  await fixture.whenStable();
  expect(button()).not.toBeNull();
  // The modal cleans up both on the error and at the end; once means that the second pass found
  // nothing left to stop.
  expect(scanner.stop).toHaveBeenCalledTimes(1);
  expect(document.body.className).toBe('');
  expect(registerDesk).not.toHaveBeenCalled();
});

it('says nothing to a guest who has changed his mind', async () => {
  // A scan that never settles leaves cancelling as the one way for the modal to finish.
  const { alert, registerDesk, button, cancel, fixture } = await scan(() => new Promise(() => undefined));
  await vi.waitFor(() => expect(cancel()).not.toBeNull());
  cancel().click();
  await vi.waitFor(async () => {
    await fixture.whenStable();
    expect(button()).not.toBeNull();
  });
  expect(alert).not.toHaveBeenCalled();
  expect(registerDesk).not.toHaveBeenCalled();
});

it('says that there is no camera where the browser has no table to offer either', async () => {
  // With `isWeb` set the scanner isn't used, so its endless promise can't hold up the alert.
  const { alert, registerDesk } = await scan(() => new Promise(() => undefined), true);
  await vi.waitFor(() => expect(alert).toHaveBeenCalledTimes(1));
  expect(registerDesk).not.toHaveBeenCalled();
});
