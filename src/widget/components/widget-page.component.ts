/*
 * Builds one page of a widget from the element records that name it, and shows or hides that page.
 * The constructor does the lasting work in a fixed order: it picks the records, measures the box
 * around them, draws each into a shifted content node, and binds tooltips last. Afterwards `fill`
 * passes collected data to the elements, and `toggle` moves either the wrapper as a whole or its
 * elements one by one, depending on `animationMode`. Listeners and animations take the widget's
 * abort signal, so they end with the widget.
 */
import { animate, NO_ANIMATION } from '../animations/animate';
import { NO_SIZE_ELEMENTS } from '../core/constants';
import { make, px } from '../core/dom';
import type {
  Sides,
  WidgetAnimation,
  WidgetCustomProps,
  WidgetDataEntry,
  WidgetElementProps,
  WidgetPageProps,
} from '../core/widget-props';
import type { LogoProps } from '../elements/logo-element.component';
import { createElement } from './element-table';
import type {
  WidgetElementComponent,
  WidgetElementHost,
  WidgetElementPage,
} from './widget-element.component';
import type { Size } from './widget-placement';

const TOOLTIP_GAP = 10;
const TOOLTIP_ANIMATION: WidgetAnimation = {
  ...NO_ANIMATION,
  appearance: 'fade',
  appearanceDuration: 200,
  disappearance: 'fade',
  disappearanceDuration: 200,
};

/** One page of a widget, just large enough for its elements. */
export class WidgetPageComponent implements WidgetElementPage {
  readonly wrapper = make('div', 'widget__wrapper');
  /**
   * Holds only elements that were drawn without an error, in record order, so lookups, `isEmpty`
   * and animations never meet a half-built one.
   */
  readonly elements: WidgetElementComponent[] = [];
  readonly size: Size;

  constructor(
    readonly props: WidgetPageProps,
    elementsProps: readonly WidgetElementProps[],
    logoEnabled: boolean,
    private readonly customProps: readonly WidgetCustomProps[],
    readonly widget: WidgetElementHost,
  ) {
    // The unfiltered list is kept because an element's index sets its stacking order: a dropped
    // logo leaves a gap instead of moving later elements down by one.
    const own = elementsProps.filter(({ pageId }) => pageId === props.id);
    const drawn = own.filter(({ elementType }) => elementType !== 'logo' || canShowLogo(own, logoEnabled));
    const { x1, y1, x2, y2 } = calcExtremeCoords(drawn);
    this.size = { width: x2 - x1, height: y2 - y1 };
    const content = make('div', 'widget__content');
    // Moves the elements' coordinates to the wrapper's corner. With elements spanning 10 to 110
    // and -20 to 30 across, x1 is -20 and x2 is 110: the wrapper is 130px wide and the content
    // starts at 20px.
    Object.assign(content.style, { left: px(-x1), top: px(-y1) });
    Object.assign(this.wrapper.style, { width: px(this.size.width), height: px(this.size.height) });
    this.wrapper.append(content);

    drawn.forEach((record) => this.draw(record, own.indexOf(record), content));
    // Needs a complete `elements` list, since a tooltip's target may come after it in the records.
    this.tooltips.forEach((tooltip) => this.bindTooltip(tooltip));
  }

  /** Whether people would see nothing of it. */
  isEmpty(): boolean {
    return !this.elements.some((element) => element.isSeen());
  }

  getElement(id: string): WidgetElementComponent | undefined {
    return this.elements.find(({ props }) => props.id === id);
  }

  /**
   * Custom ids are turned into strings before the strict comparison, so a numeric 7 matches "7".
   */
  getCustomProps(id: string): WidgetCustomProps | undefined {
    return this.customProps.find((custom) => String(custom.id) === id);
  }

  /** Milliseconds until the first of it begins to appear. */
  get appearanceDelay(): number {
    const { animationMode, animation } = this.props;
    const delays = this.elements
      .filter((element) => element.isSeen())
      .map(({ props }) => props.animation.appearanceDelay);
    // With per-element animation the earliest delay counts: 300 and 100 give 100. If no element
    // can be seen, the minimum of nothing is Infinity.
    return animationMode === 'widgetElements' ? Math.min(...delays) : animation.appearanceDelay;
  }

  /** Lets the elements take over what was entered on other pages. */
  fill(data: readonly WidgetDataEntry[]): void {
    this.elements.forEach((element) => element.fill(data));
  }

  /** Shows or hides the page; resolves when the movement is over. */
  async toggle(visible: boolean, isAnimated: boolean, distance: Sides): Promise<void> {
    const mode = visible ? 'show' : 'close';
    const { signal } = this.widget;
    this.elements.forEach((element) => element.togglePage(visible));
    if (this.props.animationMode !== 'widgetElements') {
      await animate(this.wrapper, isAnimated ? this.props.animation : NO_ANIMATION, mode, signal, distance);
      return;
    }
    // The wrapper itself isn't animated in this mode, so it has to be displayed before its
    // elements start to move.
    if (visible) {
      this.wrapper.style.display = 'block';
    }
    // Tooltips stay out because hovering alone shows them; animating them here would reveal them
    // along with the page.
    const moving = this.elements.filter(
      ({ props }) => !NO_SIZE_ELEMENTS.includes(props.elementType) && !props.tooltip?.useAsTooltip,
    );
    await Promise.all(
      moving.map(({ element, props }) =>
        animate(element, isAnimated ? props.animation : NO_ANIMATION, mode, signal, distance),
      ),
    );
    // Waits for the slowest element; hiding the wrapper earlier would cut off movements still
    // running.
    if (!visible) {
      this.wrapper.style.display = 'none';
    }
  }

  /** An element whose settings are incomplete must not take the whole widget along. */
  private draw(record: WidgetElementProps, index: number, content: HTMLElement): void {
    try {
      const element = createElement(record, index, this);
      content.append(element.createElement());
      // Comes after `createElement`, so a record that throws is left out here, though its place
      // still counts in the page's size.
      this.elements.push(element);
    } catch (error) {
      console.warn(`The widget's element "${record.id}" can't be drawn`, error);
    }
  }

  private get tooltips(): WidgetElementComponent[] {
    return this.elements.filter(({ props }) => props.tooltip?.useAsTooltip);
  }

  /** A tooltip lies beside its target and shows while the pointer is over that. */
  private bindTooltip({ element, props }: WidgetElementComponent): void {
    const { signal, mode } = this.widget;
    element.style.display = 'none';
    const target = this.getElement(props.tooltip?.elementId ?? '');
    if (!target || mode === 'image') {
      return;
    }
    const { top, left } = calcTooltipPosition(target.props, props);
    Object.assign(element.style, { top: px(top), left: px(left) });
    if (props.zIndex !== undefined) {
      // Ordinary elements stack from 10000 plus their index, so a tooltip with its own zIndex of 5
      // gets 110005 and lies above them.
      element.style.zIndex = String(110_000 + props.zIndex);
    }
    const toggle = (way: 'show' | 'close') => () => void animate(element, TOOLTIP_ANIMATION, way, signal);
    target.element.addEventListener('mouseenter', toggle('show'), { signal });
    target.element.addEventListener('mouseleave', toggle('close'), { signal });
  }
}

function canShowLogo(elements: readonly WidgetElementProps[], logoEnabled: boolean): boolean {
  // The page's first logo record decides for all its logos, unless the widget enables them anyway.
  const first = elements.find(({ elementType }) => elementType === 'logo') as LogoProps | undefined;
  return logoEnabled || first?.logo?.enabled === true;
}

/** The box around all elements that have a size. */
export function calcExtremeCoords(elements: readonly WidgetElementProps[]) {
  const sized = elements.filter(({ elementType }) => !NO_SIZE_ELEMENTS.includes(elementType));
  // Without this, the minimum and maximum of an empty list would be Infinity and -Infinity, and
  // the page's size would be -Infinity.
  if (!sized.length) {
    return { x1: 0, y1: 0, x2: 0, y2: 0 };
  }
  return {
    x1: Math.min(...sized.map(({ position }) => position.left)),
    y1: Math.min(...sized.map(({ position }) => position.top)),
    x2: Math.max(...sized.map(({ position, size }) => position.left + size.width)),
    y2: Math.max(...sized.map(({ position, size }) => position.top + size.height)),
  };
}

/**
 * Manual values win over a named side and are used unchanged. Otherwise the tooltip keeps one
 * coordinate of its target and clears the other by the gap: for a target at left 100, 50 wide, a
 * tooltip 80 wide gets left 10 on the left side and 160 on the right.
 */
export function calcTooltipPosition(
  { position, size }: WidgetElementProps,
  { tooltip, position: own, size: ownSize }: WidgetElementProps,
): { top: number; left: number } {
  const { top, left } = position;
  if (tooltip?.manuallyPosition && tooltip.manuallyPositionValues) {
    return tooltip.manuallyPositionValues;
  }
  switch (tooltip?.position) {
    case 'left':
      return { top, left: left - ownSize.width - TOOLTIP_GAP };
    case 'right':
      return { top, left: left + size.width + TOOLTIP_GAP };
    case 'top':
      return { top: top - ownSize.height - TOOLTIP_GAP, left };
    case 'bottom':
      return { top: top + size.height + TOOLTIP_GAP, left };
    default:
      console.warn('Tooltip position is undefined');
      return own;
  }
}
