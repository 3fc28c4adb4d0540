/*
 * Talks to the widget service over HTTP. Settings come by hash and leave completed by the
 * transformation service; shows are registered by post and answered with an id. A failed request
 * and an answer without the expected field end in the same error, so callers handle one rejection
 * and no half-filled result.
 */
import { WIDGETS_API } from './constants';
import { ecom } from './ecom';
import { WidgetTransformationService } from './widget-transformation.service';
import type { WidgetProps } from './widget-props';

/** The widget service: settings by hash, and an id for every show. */
export class WidgetsApiService {
  /**
   * Read once, when the service is built: the host has to set `widgetUrl` before that.
   * `getSessionKey` is looked up at each registration instead.
   */
  private readonly url = ecom().widgetUrl || WIDGETS_API;
  private readonly transformation = new WidgetTransformationService();

  async getWidgetProps(hash: string, showId: string | null, signal?: AbortSignal): Promise<WidgetProps> {
    // An abort lands here too and ends as the error below; the caller tells it apart by its
    // signal.
    const answer = await fetch(`${this.url}/${encodeURIComponent(hash)}`, { signal }).catch(() => null);
    const settings = ((await answer?.json()) as { settings?: object } | null)?.settings;
    if (!settings) {
      throw new Error('Widget properties are undefined');
    }
    // The ids stand last so that they win over fields of the same name in the settings.
    return this.transformation.transformWidget({ ...settings, hash, showId });
  }

  /** `previousShowId` is that of the widget which led to this one. */
  async getWidgetShowId(
    widgetHash: string,
    previousShowId: string | null | undefined,
    sessionKey: string | null = '',
  ): Promise<string> {
    const answer = await fetch(`${this.url}/register`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json;charset=utf-8' },
      body: JSON.stringify({ widgetHash, widgetShowId: previousShowId, sessionKey }),
    }).catch(() => null);
    const { widgetShowId } = ((await answer?.json()) ?? {}) as { widgetShowId?: string };
    if (!widgetShowId) {
      throw new Error('Widget registration failed');
    }
    return widgetShowId;
  }

  /** A show of its own, within the visitor's session. */
  async registerShow(hash: string): Promise<string> {
    const { getSessionKey } = ecom();
    if (!getSessionKey) {
      throw new Error('Widget registration failed');
    }
    return this.getWidgetShowId(hash, null, getSessionKey());
  }
}
