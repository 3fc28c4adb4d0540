import { UNIQ_ID } from '../core/constants';
import { make, px } from '../core/dom';
import { setScrollLock } from '../core/scroll-lock';
import type { Sides, WidgetPageStyle } from '../core/widget-props';
import { OPEN_SELECT } from '../elements/multiselect-element.component';
import type { WidgetPageComponent } from './widget-page.component';
import { placeInWindow, shiftIntoView } from './widget-placement';

interface BoxOptions {
  /** The engine's own root, which pop-ups are drawn in. */
  container: ShadowRoot;
  /** Element of the host page for an embedded widget. */
  host?: HTMLElement;
  /** Ends with the widget, and takes the box away. */
  signal: AbortSignal;
  onOverlayClick: () => void;
}

const FINGER = 44;
const TYPING = 'textarea, input:not([type=checkbox], [type=radio], [type=file], [type=date])';

/** The box that the pages lie in: its place on the screen, and the overlay behind it. */
export class WidgetBox {
  readonly element = make('div', 'widget');
  /** Carries the shown page out of the window through each side. */
  distance: Sides = { top: 0, right: 0, bottom: 0, left: 0 };

  private readonly overlay = make('div', 'widget-overlay');
  private readonly holder = make('div', 'widget-static');
  private page?: WidgetPageComponent;
  private placedWidth = 0;
  private wasTyping = false;

  constructor(private readonly options: BoxOptions) {
    const { container, host, signal } = options;
    if (host) {
      this.holder.append(this.overlay, this.element);
      host.append(this.holder);
      const observer = new ResizeObserver(() => requestAnimationFrame(() => this.place()));
      observer.observe(this.holder);
      signal.addEventListener('abort', () => observer.disconnect());
    } else {
      this.element.role = 'dialog';
      this.element.ariaModal = 'true';
      container.append(this.overlay, this.element);
      window.addEventListener('resize', () => this.place(), { signal });
      window.visualViewport?.addEventListener('resize', () => this.place(), { signal });
      this.element.addEventListener('focusin', () => this.place(), { signal });
      // The field is left before the button that was tapped gets its click.
      this.element.addEventListener('focusout', () => setTimeout(() => signal.aborted || this.place(), 300), {
        signal,
      });
    }
    this.overlay.addEventListener('pointerdown', () => (this.wasTyping = !!this.typingField), { signal });
    this.overlay.addEventListener('click', () => this.onOverlayClick(), { signal });
    signal.addEventListener('abort', () => this.remove());
  }

  show(page: WidgetPageComponent): void {
    if (!this.page) {
      // It waits for its page: people go on with what lies beneath until then.
      this.overlay.style.animationDelay = `${page.appearanceDelay}ms`;
    }
    this.page = page;
    this.placedWidth = 0;
    this.place();
    this.setOverlay(page.props.overlay);
  }

  fadeOverlay(): void {
    this.overlay.classList.add(`${UNIQ_ID}-widget-overlay_leaving`);
  }

  /** Whether a finger finds something beside the page. */
  hasRoomBeside(): boolean {
    const { left, top, right, bottom } = this.page!.wrapper.getBoundingClientRect();
    return Math.max(left, top, innerWidth - right, innerHeight - bottom) >= FINGER;
  }

  private remove(): void {
    setScrollLock(this, false);
    this.overlay.remove();
    this.element.remove();
    this.holder.remove();
  }

  private place(): void {
    if (!this.page) {
      return;
    }
    if (this.options.host) {
      this.fillHolder(this.page);
    } else if (this.typingField && innerWidth === this.placedWidth) {
      this.keepInView(this.typingField);
    } else {
      this.placeInWindow(this.page);
    }
  }

  private placeInWindow({ size, props }: WidgetPageComponent): void {
    const { left, top, scale, distance } = placeInWindow(size, props, {
      width: innerWidth,
      height: innerHeight,
    });
    this.distance = distance;
    this.placedWidth = innerWidth;
    Object.assign(this.element.style, {
      top: '',
      transform: `translate(${px(left)}, ${px(top)}) scale(${scale})`,
    });
  }

  /** Embedded widgets are as wide as their place. */
  private fillHolder({ size, props: { margins } }: WidgetPageComponent): void {
    const width = size.width + margins.left + margins.right;
    const factor = this.holder.clientWidth / width || 0;
    this.holder.style.height = px((size.height + margins.top + margins.bottom) * factor);
    this.element.style.transform = `scale(${factor}) translate(${px(margins.left)}, ${px(margins.top)})`;
    this.distance = { top: size.height, bottom: size.height, left: width, right: width };
  }

  /** The keyboard takes half of the window: the widget keeps its size and moves to the field being filled in. */
  private keepInView(field: HTMLElement): void {
    const {
      offsetTop: top,
      height,
      width,
    } = window.visualViewport ?? {
      offsetTop: 0,
      height: innerHeight,
      width: innerWidth,
    };
    const { style } = this.element;
    // It may still be on its way from the field before.
    const moved = Number.parseFloat(getComputedStyle(this.element).top) || 0;
    const box = field.getBoundingClientRect();
    const shift = shiftIntoView({ top: box.top - moved, bottom: box.bottom - moved }, { top, height, width });
    style.top = shift ? px(shift) : '';
  }

  private get typingField(): HTMLElement | undefined {
    const root = this.element.getRootNode() as ShadowRoot | Document;
    const field = root.activeElement;
    return field instanceof HTMLElement && this.element.contains(field) && field.matches(TYPING)
      ? field
      : undefined;
  }

  private setOverlay({ use, color }: WidgetPageStyle['overlay']): void {
    Object.assign(this.overlay.style, { display: use ? 'block' : 'none', backgroundColor: color });
    setScrollLock(this, use && !this.options.host);
  }

  /** The first tap beside the widget puts away the keyboard or an open list, not what was entered. */
  private onOverlayClick(): void {
    const isListOpen = this.element.querySelector(`.${OPEN_SELECT}`);
    if (this.page?.props.overlay.clickable && !this.wasTyping && !isListOpen) {
      this.options.onOverlayClick();
    }
  }
}
