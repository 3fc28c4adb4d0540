import type { WidgetCustomProps, WidgetGamification } from './widget-props';

/** The page-global object through which host and engine meet. */
export interface Ecom {
  processEvent?: (name: string, payload: object) => void;
  getSessionKey?: () => string | null;
  widgetUrl?: string;
  /** Address of the platform's API, with its last slash. */
  getApiUrl?: () => string;
  widget?: WidgetEngine;
}

/** What the host may ask of the engine. Nothing of it waits or fails; troubles end on the console. */
export interface WidgetEngine {
  show(
    hash: string,
    showId?: string | null,
    gamification?: WidgetGamification,
    customProps?: WidgetCustomProps[],
  ): void;
  close(hash: string, showId?: string | null): void;
  closeAll(): void;
  preview(hash: string, customProps?: WidgetCustomProps[]): void;
  manualPreview(settings: object, customProps?: WidgetCustomProps[]): void;
  getPreviewImage(settings: object): HTMLElement;
  embed(hash: string, containerId: string, customProps?: WidgetCustomProps[]): void;
}

export function ecom(): Ecom {
  const page = window as { ecom?: Ecom };
  return (page.ecom ??= {});
}
