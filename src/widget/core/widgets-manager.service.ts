/*
 * Keeps the record of widgets on the screen and of those still being fetched. A request becomes an
 * `Opening`, gets a show id, then its settings, waits for the stylesheet and is placed; settings
 * given by the host are drawn at once. Closed widgets report back through the environment, which
 * removes them and may open a follower. Closing therefore has to look at both sets: openings are
 * aborted, widgets closed.
 */
import { type WidgetEnvironment, WidgetComponent, type WidgetOptions } from '../components/widget.component';
import { UNIQ_ID } from './constants';
import { WidgetCustomElement } from './widget-custom-element';
import type { NextWidget, WidgetCustomProps, WidgetGamification, WidgetModeType } from './widget-props';
import { WidgetTransformationService } from './widget-transformation.service';
import { WidgetsApiService } from './widgets-api.service';
import { WidgetsTrackService } from './widgets-track.service';

type Request = Omit<WidgetOptions, 'props'> & { hash: string; showId: string | null };

/** A widget that was asked for and isn't on the screen yet. */
interface Opening extends Request {
  /**
   * Cancels the opening until it is placed; from then on the widget itself has to be closed.
   */
  abort: AbortController;
}

/** Opens and closes widgets as the host asks, and leads from one to the next. */
export class WidgetsManagerService {
  private readonly widgets = new Set<WidgetComponent>();
  private readonly openings = new Set<Opening>();
  /** The show id that was registered last, until a chain takes it over. */
  private widgetShowId: string | null = null;
  private readonly widgetsApiService = new WidgetsApiService();
  private readonly widgetsTrackService = new WidgetsTrackService();
  private readonly transformation = new WidgetTransformationService();
  private readonly element: WidgetCustomElement;
  private readonly environment: WidgetEnvironment;

  /**
   * Can run once per page, as `customElements.define` throws for a name already taken. It also
   * needs `document.body` to exist.
   */
  constructor() {
    customElements.define('zentor-widget', WidgetCustomElement);
    this.element = new WidgetCustomElement();
    document.body.append(this.element);
    this.environment = {
      container: this.element.elementsContainer,
      tracker: this.widgetsTrackService,
      // Goes through the manager and not straight to the service, so that the new id is remembered
      // for a following widget.
      registerShow: (hash) => this.registerShow(hash),
      onClosed: (widget, next) => this.onClosed(widget, next),
    };
  }

  showWidget(
    hash: string,
    showId: string | null = null,
    gamification?: WidgetGamification,
    elementsCustomProps: WidgetCustomProps[] = [],
  ): void {
    // Previews, embedded widgets and followers don't pass this check. A follower may thus open
    // right after a close.
    if (this.widgetsTrackService.canShowWidget(hash)) {
      this.open({ hash, showId, mode: 'basic', elementsCustomProps, gamification });
    }
  }

  /** Without a show id, whatever stands where the widget of that hash was embedded is closed. */
  closeWidget(hash: string, showId: string | null = null): void {
    // With a show id, both hash and id must match. Without one, a pop-up is left alone, since it
    // has no `embeddedAs`; a follower in an embedded place is found by the hash first embedded
    // there.
    const isMeant = (own: { hash: string; showId: string | null }, embeddedAs?: string) =>
      showId ? own.hash === hash && own.showId === showId : embeddedAs === hash;
    for (const opening of this.openings) {
      if (isMeant(opening, opening.embeddedAs)) {
        opening.abort.abort();
      }
    }
    for (const widget of this.widgets) {
      if (isMeant(widget, widget.options.embeddedAs)) {
        widget.close();
      }
    }
  }

  closeAllWidgets(): void {
    // Aborted openings leave the set later, when their promise settles. Until then the signal
    // keeps them from being placed.
    this.openings.forEach(({ abort }) => abort.abort());
    this.widgets.forEach((widget) => widget.closeImmediately());
  }

  previewWidget(hash: string, elementsCustomProps: WidgetCustomProps[] = []): void {
    this.closeAllWidgets();
    this.open({ hash, showId: null, mode: 'test', elementsCustomProps });
  }

  manualPreviewWidget(settings: object, elementsCustomProps: WidgetCustomProps[] = []): void {
    this.closeAllWidgets();
    this.draw(settings, 'test', elementsCustomProps);
  }

  /** Draws the first page behind the host page, for a picture of it. */
  getWidgetPreviewImage(settings: object): HTMLElement {
    for (const widget of this.widgets) {
      if (widget.options.mode === 'image') {
        widget.closeImmediately();
      }
    }
    // Works without waiting because the settings are at hand, so the caller gets the element at
    // once.
    return this.draw(settings, 'image').currentPage.wrapper;
  }

  embedWidget(hash: string, containerId: string, elementsCustomProps: WidgetCustomProps[] = []): void {
    this.open({ hash, showId: null, mode: 'static', elementsCustomProps, containerId, embeddedAs: hash });
  }

  /** Draws settings that the host has itself. */
  private draw(settings: object, mode: WidgetModeType, elementsCustomProps: WidgetCustomProps[] = []) {
    // One made-up id serves as hash and show id; nothing is registered for it.
    const id = UNIQ_ID + Date.now();
    const props = this.transformation.transformWidget({ ...settings, hash: id, showId: id });
    return this.place({ props, mode, elementsCustomProps });
  }

  private place(options: WidgetOptions): WidgetComponent {
    const widget = new WidgetComponent(options, this.environment);
    // Added before `show`, so that a close reported during it would still find the widget in the
    // set.
    this.widgets.add(widget);
    widget.show();
    return widget;
  }

  /** Fetches a widget and shows it; whatever goes wrong stays between us and the console. */
  private open(request: Request, getShowId = () => this.getShowId(request)): void {
    const opening: Opening = { ...request, abort: new AbortController() };
    this.openings.add(opening);
    // An aborted opening ends silently, other failures are warned of. Either way it leaves the
    // set.
    this.fetchAndPlace(opening, getShowId)
      .catch((error: unknown) => opening.abort.signal.aborted || console.warn(error))
      .finally(() => this.openings.delete(opening));
  }

  private async fetchAndPlace(
    { abort: { signal }, hash, ...options }: Opening,
    getShowId: () => Promise<string | null>,
  ): Promise<void> {
    // The id comes first because it becomes part of the props. The signal doesn't reach the
    // registration, which runs to its end even after an abort.
    const showId = await getShowId();
    const props = await this.widgetsApiService.getWidgetProps(hash, showId, signal);
    await this.element.styled;
    // Must stay after the last await: a close during the waiting would otherwise still put the
    // widget on the screen.
    signal.throwIfAborted();
    this.place({ ...options, props });
  }

  private async getShowId({ hash, showId, mode }: Request): Promise<string | null> {
    // Previews register no show. If registration fails, the widget opens all the same, with null
    // as its id.
    return showId || mode === 'test' ? showId : this.registerShow(hash).catch(() => null);
  }

  private async registerShow(hash: string): Promise<string> {
    this.widgetShowId = await this.widgetsApiService.registerShow(hash);
    return this.widgetShowId;
  }

  /** The next widget takes the same place. */
  private onClosed(widget: WidgetComponent, next?: NextWidget): void {
    this.widgets.delete(widget);
    if (next?.hash) {
      const { mode, elementsCustomProps, containerId, embeddedAs } = widget.options;
      // Fixed now, before anything waits. Say A was registered as s1: B names s1 as its
      // predecessor and gets s2. The remembered id is then cleared, so when B closes, its own id
      // goes to C.
      const previousShowId = this.widgetShowId ?? widget.showId;
      this.open({ ...next, showId: null, mode, elementsCustomProps, containerId, embeddedAs }, () =>
        this.registerNext(next.hash, previousShowId),
      );
    }
  }

  /** The next widget knows the show that led to it. */
  private async registerNext(hash: string, previousShowId: string | null): Promise<string> {
    // Unlike in `getShowId`, a failure isn't caught here: the next widget doesn't open, and the
    // remembered id stays.
    const showId = await this.widgetsApiService.getWidgetShowId(hash, previousShowId);
    this.widgetShowId = null;
    return showId;
  }
}
