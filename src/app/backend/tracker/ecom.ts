/** The page-global object through which the app and the widget engine meet. */
export interface Ecom {
  /** Takes the engine's events; kept by the engine as a plain function. */
  processEvent?: (name: string, payload?: object) => void;
  getSessionKey?: () => string | null;
  /** Address of the widget service, when it isn't the engine's own default. */
  widgetUrl?: string;
  /** Address of the backend, which registers whoever fills in a widget's form. */
  getApiUrl?: () => string;
  /** Set by the engine's script once it has run. */
  widget?: WidgetEngine;
}

export interface WidgetEngine {
  show(hash: string, showId: string | null, options?: unknown): void;
  close(hash: string, showId: string | null): void;
  closeAll(): void;
  preview(hash: string, elementsCustomProps?: unknown): void;
  manualPreview(widgetProps: unknown, elementsCustomProps?: unknown): void;
  getPreviewImage(widgetProps: unknown): unknown;
  /** May tell the id of the show it has registered. */
  embed(hash: string, containerId: string, options?: unknown): Promise<string | null | undefined> | void;
}

/** That object; made on first use, whoever comes first. */
export function ecom(): Ecom {
  const page = window as { ecom?: Ecom };
  return (page.ecom ??= {});
}
