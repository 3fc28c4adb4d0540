import { inject, Injectable } from '@angular/core';

import { ApiService } from '../../backend/api.service';
import { isConnectionLost } from '../../backend/types/api-response';
import type { GeneratedOrderCode, OrderCode } from '../../backend/types/loyalty';
import { AlertService } from '../../core/alert/alert.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { STORAGE_KEYS } from '../../core/storage/storage-keys';
import { StorageService } from '../../core/storage/storage.service';
import { isCodeValid } from '../../core/till-code/is-code-valid';
import type { Id } from '../../backend/types/id';

/** A code as markup. */
export interface DrawnCode {
  html: string;
  /** As the backend tells it; empty when it doesn't. */
  expired_at: string;
}

/** Gets the codes that the buyer shows at the till and draws them as markup. */
@Injectable({ providedIn: 'root' })
export class OrderCodeService {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly storage = inject(StorageService);
  private readonly appSettings = inject(AppSettingsStateService);

  /**
   * With a card, the code that pays with it; else the one that only tells who the buyer is. Empty when the
   * backend refuses one; nothing when the connection is lost, and what was shown before may still serve.
   * With `isSilent`, the buyer isn't told of a failure: he hasn't asked.
   */
  getCodeHtml(type: number, cardId?: Id, isSilent?: boolean): Promise<DrawnCode[] | undefined> {
    return cardId
      ? this.getCardPaymentCodeHtml(type, cardId, isSilent)
      : this.getCommonCodeHtml(type, isSilent);
  }

  async getCardPaymentCodeHtml(
    type: number,
    cardId: Id,
    isSilent?: boolean,
  ): Promise<DrawnCode[] | undefined> {
    return this.draw(await this.getCode(true, cardId, isSilent), type);
  }

  async getCommonCodeHtml(type: number, isSilent?: boolean): Promise<DrawnCode[] | undefined> {
    return this.draw(await this.getCode(false, undefined, isSilent), type);
  }

  /** The common codes of the last answer that the till still takes, without asking the backend. */
  async getStoredCodeHtml(): Promise<DrawnCode[]> {
    try {
      return (await this.draw({ list: await this.storedCodes() })) ?? [];
    } catch (error) {
      // One that can't be drawn must not keep the buyer from a new one.
      console.error(error);
      return [];
    }
  }

  /**
   * A new code from the backend; an empty list when it refuses one, nothing when the connection is lost.
   * The buyer is told, unless a stored code serves as well: no dialog may stand before it at the till.
   */
  async getCode(
    cardPayment: boolean,
    cardId?: Id,
    isSilent = false,
  ): Promise<Partial<GeneratedOrderCode> | undefined> {
    try {
      return await this.requestCode(cardPayment, cardId);
    } catch (error) {
      if (!isSilent && (cardPayment || !(await this.getStoredCodeHtml()).length)) {
        void this.alerts.error(error);
      }
      return isConnectionLost(error) ? undefined : { list: [] };
    }
  }

  /** 1 the code itself, 2 EAN-13, 3 QR; anything else nothing. */
  async getCodeHtmlByType(type: number, code: string): Promise<string> {
    switch (type) {
      case 1:
        return code;
      case 2:
        return this.getEan13CodeHtml(code);
      case 3:
        return this.getQrCodeHtml(code);
      default:
        return '';
    }
  }

  async getEan13CodeHtml(code: string): Promise<string> {
    const { ean13Image } = await import('../../core/till-code/ean13-code');
    return ean13Image(code);
  }

  async getQrCodeHtml(code: string): Promise<string> {
    const { qrCodeImage } = await import('../../core/till-code/qr-code');
    return qrCodeImage(code);
  }

  /** Renews the code that is kept for a time without connection. Nobody asked for it, so it fails in silence. */
  async getNewOfflineOrderCode(): Promise<void> {
    await this.requestCode(false).catch(() => undefined);
  }

  /** The common codes are kept for the offline page, until they expire or the backend refuses new ones. */
  private async requestCode(cardPayment: boolean, cardId?: Id): Promise<GeneratedOrderCode> {
    try {
      const answer = await this.api.generateCode({ card_payment: cardPayment, card_id: cardId }, true);
      if (!cardPayment && answer.list) {
        // The settings may not be there when the codes are.
        const type = this.appSettings.common_code_type;
        void this.storage.set(
          STORAGE_KEYS.offlineCodes,
          answer.list.map((code) => ({ type, ...code })),
        );
      }
      return answer;
    } catch (error) {
      console.error(error);
      if (!cardPayment && !isConnectionLost(error)) {
        await this.storage.remove(STORAGE_KEYS.offlineCodes);
      }
      throw error;
    }
  }

  private async storedCodes(): Promise<OrderCode[]> {
    const { value } = await this.storage.get(STORAGE_KEYS.offlineCodes);
    return typeof value === 'string' ? (JSON.parse(value) as OrderCode[]).filter(isCodeValid) : [];
  }

  private async draw(
    answer: Partial<GeneratedOrderCode> | undefined,
    type = 0,
  ): Promise<DrawnCode[] | undefined> {
    if (!answer) {
      return undefined;
    }
    const { order_code, list = order_code ? [{ order_code, expired_at: '' }] : [] } = answer;
    const codes: readonly OrderCode[] = list;
    return Promise.all(
      codes.map(async (code) => ({
        html: await this.getCodeHtmlByType(code.type ?? type, code.order_code),
        expired_at: code.expired_at,
      })),
    );
  }
}
