import { DOCUMENT, inject, Injectable } from '@angular/core';
import { debounceTime, Subject } from 'rxjs';

import { WIDGET_ENGINE } from '../../editions/hosts';
import { ecom, type WidgetEngine } from './tracker/ecom';

/** The door to the widget engine that draws marketing pop-ups. Calls wait until the engine has loaded. */
@Injectable({ providedIn: 'root' })
export class WidgetService {
  private readonly document = inject(DOCUMENT);
  private isClosedForGood = false;
  private readonly waiting: ((engine: WidgetEngine) => void)[] = [];

  /** Shows that are drawn in pages. */
  private readonly embedded = new Set<{ hash: string; showId: Promise<string | null> }>();

  /** Takes [widget hash, container id]; of several within a second only the last is embedded. */
  readonly callEmbed = new Subject<[hash: string, containerId: string]>();

  constructor() {
    this.callEmbed.pipe(debounceTime(1000)).subscribe(([hash, containerId]) => this.embed(hash, containerId));
  }

  /** Loads the engine into the page, if this build has one. */
  loadBundle(folder = WIDGET_ENGINE): void {
    if (!folder) {
      return;
    }
    const style = this.document.createElement('link');
    style.rel = 'stylesheet';
    style.href = `${folder}/styles/widget.css`;
    const script = this.document.createElement('script');
    script.src = `${folder}/widget.js`;
    script.async = true;
    script.defer = true;
    script.onload = () => this.waiting.splice(0).forEach((call) => this.callEngine(call));
    this.document.body.append(style, script);
  }

  /** Without a show id the engine registers a new show. */
  show(hash: string, showId: string | null, options?: unknown): void {
    this.callEngine((engine) => engine.show(hash, showId, options));
  }

  /** Without a show id the widgets of that hash that are embedded in pages are closed. */
  close(hash: string, showId: string | null): void {
    if (showId) {
      this.callEngine((engine) => engine.close(hash, showId));
      return;
    }
    for (const show of this.embedded) {
      if (show.hash === hash) {
        this.embedded.delete(show);
        void show.showId.then((id) => this.callEngine((engine) => engine.close(hash, id)));
      }
    }
  }

  closeAll(): void {
    this.callEngine((engine) => engine.closeAll());
  }

  /** Takes every widget away and shows no other in this run. */
  closeForGood(): void {
    this.closeAll();
    this.isClosedForGood = true;
  }

  preview(hash: string, elementsCustomProps?: unknown): void {
    this.callEngine((engine) => engine.preview(hash, elementsCustomProps));
  }

  manualPreview(widgetProps: unknown, elementsCustomProps?: unknown): void {
    this.callEngine((engine) => engine.manualPreview(widgetProps, elementsCustomProps));
  }

  getPreviewImage(widgetProps: unknown): void {
    this.callEngine((engine) => engine.getPreviewImage(widgetProps));
  }

  /** Draws the widget inside the page element with that id. */
  embed(hash: string, containerId: string, options?: unknown): void {
    this.callEngine((engine) => {
      const showId = Promise.resolve(engine.embed(hash, containerId, options));
      this.embedded.add({ hash, showId: showId.then((id) => id ?? null) });
    });
  }

  private callEngine(call: (engine: WidgetEngine) => void): void {
    if (this.isClosedForGood) {
      return;
    }
    const engine = ecom().widget;
    if (engine) {
      call(engine);
    } else {
      this.waiting.push(call);
    }
  }
}
