import { UNIQ_ID } from '../core/constants';
import { iconClass, make } from '../core/dom';
import type {
  NextWidget,
  WidgetCustomProps,
  WidgetDataEntry,
  WidgetGamification,
  WidgetModeType,
  WidgetProps,
} from '../core/widget-props';
import type { EcomEventType, WidgetsTrackService } from '../core/widgets-track.service';
import { WidgetActions } from './widget-actions';
import { WidgetBox } from './widget-box';
import type { WidgetElementComponent } from './widget-element.component';
import { WidgetPageComponent } from './widget-page.component';

export interface WidgetOptions {
  props: WidgetProps;
  mode: WidgetModeType;
  elementsCustomProps: WidgetCustomProps[];
  /** Page to begin with; the first one without it. */
  pageId?: string;
  /** Id of the host page's element that an embedded widget is drawn in. */
  containerId?: string;
  /** Hash that the host asked to embed there; one widget may have led to another since. */
  embeddedAs?: string;
  gamification?: WidgetGamification;
}

/** What a widget needs of whoever made it. */
export interface WidgetEnvironment {
  /** The root that pop-ups are drawn in. */
  container: ShadowRoot;
  tracker: WidgetsTrackService;
  /** A show id for a widget that came without one. */
  registerShow(hash: string): Promise<string>;
  onClosed(widget: WidgetComponent, next?: NextWidget): void;
}

/**
 * new → moving → ready ⇄ moving → closing → closed. A page moves while it appears, and from the moment it starts
 * to go until the next one has appeared. Whatever happens, "closed" can follow at once, and nothing follows it.
 */
type WidgetState = 'new' | 'moving' | 'ready' | 'closing' | 'closed';

interface BackButtonDetail {
  register(priority: number, handler: () => void): void;
}

/** Before the host's own handlers. */
const BACK_PRIORITY = 2000;

/** One widget on the screen, from its show to its close. */
export class WidgetComponent {
  showId: string | null;
  currentPage!: WidgetPageComponent;

  private state: WidgetState = 'new';
  private readonly life = new AbortController();
  private readonly actions: WidgetActions;
  private pages: WidgetPageComponent[] = [];
  private box!: WidgetBox;
  /** Waits for the end of a movement. */
  private waiting: (() => void)[] = [];
  private hasAppeared = false;
  private closeButton?: HTMLElement;

  constructor(
    readonly options: WidgetOptions,
    private readonly environment: WidgetEnvironment,
  ) {
    this.showId = options.props.showId;
    this.actions = new WidgetActions(this);
  }

  /** Ends every listener, timer and request of the widget. */
  get signal(): AbortSignal {
    return this.life.signal;
  }

  get hash(): string {
    return this.options.props.hash;
  }

  get elements(): WidgetElementComponent[] {
    return this.pages.flatMap((page) => page.elements);
  }

  /** Whether people see a page that has come to rest. */
  isReady(): boolean {
    return this.state === 'ready';
  }

  show(): void {
    if (this.state !== 'new') {
      return;
    }
    this.state = 'moving';
    try {
      this.draw();
    } catch (error) {
      this.closeImmediately();
      throw error;
    }
    const { pageId } = this.options;
    const first = this.pages.find(({ props }) => props.id === String(pageId)) ?? this.pages[0]!;
    if (this.isAnimated && first.isEmpty()) {
      console.warn(`The widget "${this.hash}" has nothing to show`);
      this.closeImmediately();
      return;
    }
    this.guard(this.showPage(first));
  }

  hasPage(pageId: string | undefined): boolean {
    return this.pages.some(({ props }) => props.id === pageId);
  }

  /** A page without anything to see ends the widget. */
  changePage(pageId: string): void {
    const next = this.pages.find(({ props }) => props.id === pageId);
    if (!next) {
      console.warn(`The widget has no page "${pageId}"`);
    } else if (next.isEmpty()) {
      this.close();
    } else if (this.state === 'ready') {
      this.guard(this.turnTo(next));
    }
  }

  /** Closes with the page's own animation; during a movement, after it. */
  close(next?: NextWidget): void {
    this.whenReady(() => {
      this.state = 'closing';
      this.box.fadeOverlay();
      void this.currentPage.toggle(false, this.isAnimated, this.box.distance).then(() => this.finish(next));
    });
  }

  closeImmediately(): void {
    this.finish();
  }

  /** Runs now or, while a page moves, when it has come to rest; not at all once the widget goes. */
  whenReady(run: () => void): void {
    if (this.state === 'ready') {
      run();
    } else if (this.state === 'moving') {
      this.waiting.push(run);
    }
  }

  /** Runs what a tap asks: a page that still appears does it once it is there, one that goes has had its tap. */
  afterAppearance(run: () => void): void {
    const tapped = this.currentPage;
    this.whenReady(() => {
      if (this.currentPage === tapped) {
        run();
      }
    });
  }

  /** Tells the tracker; previews are nobody's business. */
  track(name: EcomEventType, data?: readonly (WidgetDataEntry | undefined)[], gamificationId?: string): void {
    if (this.isTracked) {
      this.environment.tracker.track(name, this.showId, data, gamificationId);
    }
  }

  private get isTracked(): boolean {
    return this.options.mode === 'basic' || this.options.mode === 'static';
  }

  private get isAnimated(): boolean {
    return this.options.mode !== 'image';
  }

  private draw(): void {
    const { props, mode, elementsCustomProps, containerId } = this.options;
    const isStatic = mode === 'static';
    const host = isStatic ? document.getElementById(containerId ?? '') : undefined;
    if (host === null) {
      throw new Error(`Container "${containerId}" is undefined`);
    }
    const { container } = this.environment;
    this.box = new WidgetBox({ container, host, signal: this.signal, onOverlayClick: () => this.close() });
    this.box.element.id = `${UNIQ_ID}-widget-${props.hash}`;
    this.box.element.style.zIndex = mode === 'image' ? '-1' : '';
    const pages = mode === 'image' ? props.pages.slice(0, 1) : props.pages;
    const elements = props.elementsProps.filter(
      ({ elementType }) => mode !== 'image' || elementType !== 'logo',
    );
    this.pages = pages.map(
      (page) => new WidgetPageComponent(page, elements, props.logoEnabled, elementsCustomProps, this.actions),
    );
    if (mode === 'basic') {
      this.closeOnBack();
    }
    this.box.element.append(...this.pages.map(({ wrapper }) => wrapper));
  }

  /** The phone's back button takes away what lies on top; the host's toolkit asks who that is. */
  private closeOnBack(): void {
    document.addEventListener(
      'ionBackButton',
      (event) => {
        const { register } = (event as CustomEvent<BackButtonDetail>).detail;
        register(BACK_PRIORITY, () => this.close());
      },
      { signal: this.signal },
    );
  }

  private async turnTo(next: WidgetPageComponent): Promise<void> {
    this.state = 'moving';
    this.closeButton?.remove();
    await this.currentPage.toggle(false, true, this.box.distance);
    if (!this.signal.aborted) {
      await this.showPage(next);
    }
  }

  private async showPage(page: WidgetPageComponent): Promise<void> {
    this.currentPage = page;
    page.fill(this.actions.getData());
    this.box.show(page);
    const appearance = page.toggle(true, this.isAnimated, this.box.distance);
    this.actions.setDisabledButton();
    this.actions.onPageShowed();
    await appearance;
    if (this.signal.aborted) {
      return;
    }
    this.state = 'ready';
    if (!this.hasAppeared) {
      this.hasAppeared = true;
      this.onAppeared();
    }
    if (this.options.mode === 'test' || (this.options.mode === 'basic' && !this.canBeLeft())) {
      this.addCloseButton();
    }
    this.waiting.splice(0).forEach((run) => this.whenReady(run));
  }

  private onAppeared(): void {
    if (this.options.mode === 'basic') {
      this.environment.tracker.rememberShow(this.hash);
    }
    if (!this.isTracked) {
      return;
    }
    if (this.showId) {
      this.track('ecom_popup_show');
      return;
    }
    this.environment.registerShow(this.hash).then(
      (showId) => {
        if (!this.signal.aborted) {
          this.showId = showId;
          this.track('ecom_popup_show');
        }
      },
      (error: unknown) => console.warn(error),
    );
  }

  /** A page that can't be shown takes its widget along, and never troubles the host. */
  private guard(movement: Promise<void>): void {
    movement.catch((error: unknown) => {
      console.warn(error);
      this.closeImmediately();
    });
  }

  /** Whether people can get back to the app, whatever the settings forgot. */
  private canBeLeft(): boolean {
    const { use, clickable } = this.currentPage.props.overlay;
    return ((!use || clickable) && this.box.hasRoomBeside()) || this.actions.hasWayOut();
  }

  /** For an editor's preview, and for pages that can't be left otherwise. */
  private addCloseButton(): void {
    const button = make('button', 'widget__close-button');
    button.classList.add(iconClass('zentor-02-cancel'));
    button.ariaLabel = 'Закрыть';
    button.addEventListener('click', () => this.close(), { signal: this.signal });
    this.signal.addEventListener('abort', () => button.remove());
    this.environment.container.append(button);
    this.closeButton = button;
  }

  /** What has never appeared is closed without a word: shows and closes keep pace. */
  private finish(next?: NextWidget): void {
    if (this.state === 'new' || this.state === 'closed') {
      return;
    }
    this.state = 'closed';
    this.life.abort();
    // As the host's own dialogs do: a button that lay beneath doesn't take the second of two taps.
    this.environment.container.host.dispatchEvent(new Event('didDismiss', { bubbles: true }));
    if (this.hasAppeared) {
      if (this.options.mode === 'basic') {
        this.environment.tracker.rememberClose(this.hash);
      }
      this.track('ecom_popup_close');
    }
    this.environment.onClosed(this, next);
  }
}
