import { Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';

interface BarcodeScannerPlugin {
  checkPermission(options: { force: boolean }): Promise<{ granted?: boolean }>;
  hideBackground(): Promise<void>;
  showBackground(): Promise<void>;
  startScan(): Promise<{ hasContent: boolean; content?: string }>;
  stopScan(): Promise<void>;
}

const BarcodeScanner = registerPlugin<BarcodeScannerPlugin>('BarcodeScanner');

/** Reads codes with the phone's camera, whose picture lies behind the app. */
@Injectable({ providedIn: 'root' })
export class BarcodeScannerDevice {
  /** Whether the app may use the camera; the phone asks the buyer when he has not decided yet. */
  async isAllowed(): Promise<boolean> {
    return !!(await BarcodeScanner.checkPermission({ force: true })).granted;
  }

  /** Resolves with the text of the code, or with "" when the scan was stopped. */
  async scan(): Promise<string> {
    await BarcodeScanner.hideBackground();
    const { hasContent, content } = await BarcodeScanner.startScan();
    return hasContent ? (content ?? '') : '';
  }

  /** Also covers the camera's picture again. */
  async stop(): Promise<void> {
    await BarcodeScanner.showBackground();
    await BarcodeScanner.stopScan();
  }
}
