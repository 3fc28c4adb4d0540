import { KVR_API, KVR_WIDGET_LEAD_UNAUTHORIZED } from './constants';
import { later } from './dom';
import { ecom } from './ecom';
import type { PlatformId } from './widget-props';

/** A web view would wait for minutes, with the form locked. */
const PATIENCE_MS = 60_000;

export interface WidgetLeadRequest {
  /** Digits only. */
  phone?: string;
  buyer_group_id?: PlatformId;
  sale_point_id?: PlatformId;
  name: string;
  /** Year, month and day with hyphens. */
  birth_date?: string;
  organization_id?: PlatformId;
}

export interface WidgetLeadAnswer {
  success: boolean;
  already_registered: boolean;
}

/** Registers loyalty customers with the platform. */
export class KvrApiService {
  /** Never rejects: whatever goes wrong is an answer without success. */
  async registerNewUser(lead: WidgetLeadRequest, signal: AbortSignal): Promise<WidgetLeadAnswer> {
    try {
      const url = ecom().getApiUrl?.() || KVR_API;
      const asking = fetch(url + KVR_WIDGET_LEAD_UNAUTHORIZED, {
        method: 'POST',
        headers: { 'Content-Type': 'application/json' },
        body: JSON.stringify(lead),
        signal,
      });
      const answer = await Promise.race([
        asking,
        new Promise<never>((_, no) => later(PATIENCE_MS, signal, no)),
      ]);
      const { success, already_registered } = (await answer.json()) as Partial<WidgetLeadAnswer>;
      return { success: success === true, already_registered: success === true && !!already_registered };
    } catch {
      return { success: false, already_registered: false };
    }
  }
}
