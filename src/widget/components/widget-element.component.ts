import { UNIQ_ID } from '../core/constants';
import { iconClass, make, px } from '../core/dom';
import type {
  WidgetAction,
  WidgetCancelAction,
  WidgetCustomProps,
  WidgetDataEntry,
  WidgetElementProps,
  WidgetHoverAction,
  WidgetModeType,
  WidgetTimerEndAction,
} from '../core/widget-props';

/** A font that the page lacks shouldn't end in the browser's book face. */
export function familyOf(name = ''): string {
  const own = /[,'"]/.test(name) ? name : `"${name}"`;
  return name && `${own}, system-ui, sans-serif`;
}

/** The widget as its elements see it: what they tell it, and how long it lives. */
export interface WidgetElementHost {
  readonly mode: WidgetModeType;
  /** Ends the listeners, timers and requests of everything in the widget. */
  readonly signal: AbortSignal;
  onDataChange(): void;
  /** `clicked` tells of the button itself; a star that acts like a button has nothing to tell. */
  onButtonClick(action: WidgetAction, clicked?: WidgetDataEntry): void;
  onKvrButtonClick(props: WidgetElementProps, clicked: WidgetDataEntry): void;
  onCancelClick(action: WidgetCancelAction, clicked: WidgetDataEntry): void;
  onTimerEnd(action: WidgetTimerEndAction, pageId: string, ended: WidgetDataEntry): void;
  onHoverAction(action: WidgetHoverAction): void;
}

/** The page that an element lies on. */
export interface WidgetElementPage {
  readonly widget: WidgetElementHost;
  readonly elements: readonly WidgetElementComponent[];
  getElement(id: string): WidgetElementComponent | undefined;
  getCustomProps(id: string): WidgetCustomProps | undefined;
}

/**
 * One element of a page: a box of the configured size, filled by the kind. The page calls `createElement`
 * once; later only `fill`, when the element takes over a value that was entered elsewhere.
 */
export abstract class WidgetElementComponent<Props extends WidgetElementProps = WidgetElementProps> {
  /** The element's box. */
  readonly element = make('div', 'widget-element');

  constructor(
    readonly props: Props,
    /** The record's place on the page; later ones lie above earlier ones. */
    protected readonly index: number,
    protected readonly page: WidgetElementPage,
  ) {}

  /** Names the element in the collected data. */
  get inputId(): string {
    return `zentor_${this.props.id}`;
  }

  createElement(): HTMLElement {
    this.element.id = `${UNIQ_ID}-${this.props.id}`;
    this.setElementStyles();
    this.element.append(this.createElementContent());
    const hover = this.getHoverAction();
    if (hover?.endpoint) {
      this.listen(this.element, 'mouseenter', () => this.page.widget.onHoverAction(hover));
    }
    return this.element;
  }

  /** Whether people see the element, or a radio choice keeps it hidden. */
  isVisible(): boolean {
    return this.element.style.visibility !== 'hidden';
  }

  /** Whether the page shows anything of it. */
  isSeen(): boolean {
    const { size, tooltip } = this.props;
    return this.isVisible() && !tooltip?.useAsTooltip && size.width > 0 && size.height > 0;
  }

  setElementVisibility(isVisible: boolean): void {
    this.element.style.visibility = isVisible ? 'visible' : 'hidden';
  }

  /** Values to be collected; most kinds have none. */
  getData(): WidgetDataEntry[] {
    return [];
  }

  /** Called each time the element's page is about to show, with everything collected so far. */
  fill(_data: readonly WidgetDataEntry[]): void {}

  /** Called when the element's page starts to appear or to go. */
  togglePage(_visible: boolean): void {}

  protected abstract createElementContent(): HTMLElement;

  protected getHoverAction(): WidgetHoverAction | undefined {
    return this.props.elementActionHover;
  }

  protected setElementStyles(): void {
    const { size, position, corners, boxShadow, visibility } = this.props;
    Object.assign(this.element.style, {
      width: px(size.width),
      height: px(size.height),
      left: px(position.left),
      top: px(position.top),
      visibility,
      borderRadius: px(corners.topLeft, corners.topRight, corners.bottomRight, corners.bottomLeft),
      zIndex: 10000 + this.index,
    });
    if (boxShadow) {
      const { offsetX, offsetY, blurRadius, spreadRadius, color } = boxShadow;
      this.element.style.boxShadow = `${px(offsetX, offsetY, blurRadius, spreadRadius)} ${color}`;
    }
  }

  /** Font, colours and alignment, for the kinds that take them from the common fields. */
  protected setTextStyles(node = this.element): void {
    const { textAlign, textColor, backgroundColor, fontSize, fontWeight, fontFamily } = this.props;
    Object.assign(node.style, {
      textAlign,
      color: textColor,
      backgroundColor,
      fontSize: px(fontSize),
      fontWeight,
      fontFamily: familyOf(fontFamily),
    });
  }

  protected setBorder(node = this.element): void {
    const { size, color } = this.props.border;
    node.style.border = `${size}px solid ${color}`;
  }

  protected listen<Type extends keyof HTMLElementEventMap>(
    node: HTMLElement,
    type: Type,
    listener: (event: HTMLElementEventMap[Type]) => void,
  ): void {
    node.addEventListener(type, listener, { signal: this.page.widget.signal });
  }

  /** The glyph beside a text, where the settings name one. */
  protected createIcon(classes: string): HTMLElement | '' {
    const { icon } = this.props;
    if (icon.position === 'none' || !icon.class) {
      return '';
    }
    const node = make('span', `${classes} ${classes}_${icon.position}`);
    node.className += ` ${iconClass(icon.class)}`;
    return node;
  }
}
