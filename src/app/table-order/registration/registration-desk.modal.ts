/*
 * Gets the text of a table's code and passes it to MobileOrderService. On a device the text comes
 * from the camera, with a frame laid over the page meanwhile; on the web it comes from
 * `pageGlobals`. The field `frame` marks a scan in progress, and `stopScan` is the single place
 * that undoes what `showFrame` did, whether the scan succeeded, failed, was cancelled or the modal
 * was destroyed.
 */
import {
  ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  type ComponentRef,
  createComponent,
  DestroyRef,
  DOCUMENT,
  inject,
  outputBinding,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { AlertService } from '../../core/alert/alert.service';
import { oneRun } from '../../core/one-run';
import { SheetBase } from '../../core/sheets/sheet-base';
import { pageGlobals } from '../../platform/page-globals';
import { MobileOrderService } from '../../ordering/table/mobile-order.service';
import { BarcodeScannerDevice } from '../../platform/barcode-scanner-device';
import { PlatformService } from '../../platform/platform.service';
import { ScanFrameComponent } from './scan-frame.component';

const SCANNING = 'qr-scanner';

/** Seats the guest at the table whose code he scans. */
@Component({
  selector: 'app-registration-desk-modal',
  imports: [IonButton, IonSpinner],
  template: `
    <span class="picture"><i class="app-icon-qr_1" aria-hidden="true"></i></span>
    <p>Отсканируйте QR-код, расположенный на столе, чтобы оформить заказ</p>
    @if (scan.running()) {
      <ion-spinner name="crescent" aria-label="Подождите" />
    } @else {
      <ion-button expand="block" (click)="scan()">Отсканировать QR-код</ion-button>
    }
  `,
  styleUrl: './registration-desk.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegistrationDeskModalComponent extends SheetBase {
  private readonly app = inject(ApplicationRef);
  private readonly body = inject(DOCUMENT).body;
  private readonly scanner = inject(BarcodeScannerDevice);
  private readonly alerts = inject(AlertService);
  private readonly mobileOrder = inject(MobileOrderService);
  private readonly isNativeDevice = !inject(PlatformService).isWeb;

  private frame?: ComponentRef<ScanFrameComponent>;

  protected readonly scan = oneRun(async (): Promise<void> => {
    const text = this.isNativeDevice ? await this.scanOnNativePlatform() : pageGlobals.TABLE_CODE;
    // An empty text on a device passes silently: the guest cancelled, scanning wasn't allowed, or
    // the failure has already been told.
    if (text) {
      await this.mobileOrder.registerDesk(text);
    } else if (!this.isNativeDevice) {
      await this.tellNoCamera();
    }
  });

  constructor() {
    super();
    // Closing the modal in the middle of a scan would otherwise leave the frame and the body's
    // class behind.
    inject(DestroyRef).onDestroy(() => this.stopScan());
  }

  /** Resolves with the text of the code; "" when the guest has changed his mind, or can't scan. */
  private async scanOnNativePlatform(): Promise<string> {
    try {
      if (!(await this.scanner.isAllowed())) {
        return '';
      }
      this.showFrame();
      // The scanner may never answer once it is stopped, so the frame's destruction settles the
      // race with "" instead.
      const stopped = new Promise<string>((resolve) => this.frame!.onDestroy(() => resolve('')));
      return await Promise.race([this.scanner.scan(), stopped]);
    } catch (error) {
      console.error('[RegistrationDeskModalComponent] scanner failed', error);
      // Done before the alert and not left to `finally`, which would wait until the alert is over,
      // with the app still hidden behind the frame.
      this.stopScan();
      await this.tellNoCamera();
      return '';
    } finally {
      this.stopScan();
    }
  }

  private async tellNoCamera(): Promise<void> {
    await this.alerts.alert(
      'Не удалось открыть камеру',
      'Попробуйте ещё раз или попросите официанта принять заказ',
    );
  }

  private showFrame(): void {
    // The frame sits directly in the body, outside the modal. Created by hand, it has to be
    // attached to the application to take part in change detection, and its element is removed
    // along with it.
    const hostElement = this.body.ownerDocument.createElement('app-scan-frame');
    this.body.prepend(hostElement);
    this.body.classList.add(SCANNING);
    this.frame = createComponent(ScanFrameComponent, {
      hostElement,
      environmentInjector: this.app.injector,
      bindings: [outputBinding('canceled', () => this.stopScan())],
    });
    this.frame.onDestroy(() => hostElement.remove());
    this.app.attachView(this.frame.hostView);
  }

  /** However a scan ends, the app comes back over the camera's picture. */
  private stopScan(): void {
    if (!this.frame) {
      return;
    }
    const { frame } = this;
    // Cleared before `destroy`, so that a further call, such as the one from `finally`, returns at
    // once and the scanner is stopped once per scan.
    this.frame = undefined;
    this.body.classList.remove(SCANNING);
    frame.destroy();
    this.scanner.stop().catch((error: unknown) => console.error('[Scanner] not stopped', error));
  }
}
