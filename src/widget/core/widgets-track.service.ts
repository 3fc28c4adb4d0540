import { ecom } from './ecom';
import type { WidgetDataEntry } from './widget-props';

export type EcomEventType =
  | 'ecom_popup_show'
  | 'ecom_popup_close'
  | 'ecom_popup_submit'
  | 'ecom_popup_button_click'
  | 'ecom_popup_button_cancel'
  | 'ecom_popup_timer_end';

interface WidgetMoment {
  hash: string;
  time: number;
}

/** How soon after its close a widget may be shown again. */
const REST_MS = 2000;

/** Tells the host's tracker what happens to widgets, and remembers which pop-ups came and went. */
export class WidgetsTrackService {
  private readonly showedWidgets: WidgetMoment[] = [];
  private readonly closedWidgets: WidgetMoment[] = [];
  private readonly processEvent =
    ecom().processEvent ?? ((name: string, payload: object) => console.log(name, payload));

  /** Whether no pop-up of that hash is open, and the last one is gone long enough. */
  canShowWidget(hash: string): boolean {
    const closes = this.closedWidgets.filter((moment) => moment.hash === hash);
    const shows = this.showedWidgets.filter((moment) => moment.hash === hash);
    const lastClose = closes.at(-1)?.time ?? -Infinity;
    return shows.length === closes.length && Date.now() - lastClose > REST_MS;
  }

  rememberShow(hash: string): void {
    this.showedWidgets.push({ hash, time: Date.now() });
  }

  rememberClose(hash: string): void {
    this.closedWidgets.push({ hash, time: Date.now() });
  }

  track(
    name: EcomEventType,
    showId: string | null,
    data?: readonly (WidgetDataEntry | undefined)[],
    gamificationId?: string,
  ): void {
    this.processEvent(name, {
      widget_meta: {
        widget_show_id: showId,
        ...(gamificationId && { gamification_id: gamificationId }),
      },
      ...(data && { widget_data: this.sanitizeWidgetData(data) }),
    });
  }

  sanitizeWidgetData(data: readonly (WidgetDataEntry | undefined)[]): Partial<WidgetDataEntry>[] {
    return data.map((entry) => ({
      type: entry?.type,
      id: entry?.id,
      value: entry?.value || (entry?.type === 'phone' ? 0 : ''),
    }));
  }
}
