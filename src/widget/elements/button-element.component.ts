/*
 * Draws a button and hands its click to the widget together with the entry that describes the
 * button. The content is built once, with a submit button starting out disabled until setDisabled
 * is called with false. The looks for normal, hover and active are resolved by getState and
 * written as CSS variables on the outer element, so no script runs when the state changes.
 * Subclasses can replace run, isSubmit and getDataProps and keep the drawing; they may rely on the
 * label being the last child of the button.
 */
import { familyOf, WidgetElementComponent } from '../components/widget-element.component';
import { cssUrl, make, px } from '../core/dom';
import type {
  WidgetAction,
  WidgetDataEntry,
  WidgetElementProps,
  WidgetHoverAction,
} from '../core/widget-props';

interface ButtonState {
  backgroundColor?: string;
  textColor?: string;
  border?: { size?: number; color?: string };
  imageUrl?: string;
  backgroundSize?: string;
  backgroundPosition?: { horizontal?: string; vertical?: string };
}

type StateName = 'normal' | 'hover' | 'active';
const STATES: readonly StateName[] = ['normal', 'hover', 'active'];

export interface ButtonProps extends WidgetElementProps, Partial<ButtonState> {
  backgroundColor: string;
  textColor: string;
  border: { size: number; color: string };
  title?: string;
  buttonAction?: WidgetAction;
  buttonActionHover?: WidgetHoverAction;
  /** Run when the button's page appears; only "submit" is known. */
  buttonActionShow?: { type?: string };
  /**
   * Takes precedence over colors: once states holds the asked state or a normal one, colors and
   * the picture fields beside it are not read.
   */
  states?: Partial<Record<StateName, ButtonState>>;
  colors?: Partial<Record<StateName, { text?: string; background?: string; border?: string }>>;
  hoverAnimation?: { type?: string; duration?: number };
}

/** The look of its states is left to the style sheet, which finds it in the box's variables. */
export class ButtonElementComponent<
  Props extends ButtonProps = ButtonProps,
> extends WidgetElementComponent<Props> {
  protected readonly button = make('button', 'button');

  /** Waits for a valid page before it can be used. Other buttons that send show what is missing instead. */
  isSubmit(): boolean {
    return this.props.buttonAction?.type === 'submit';
  }

  /**
   * In the "image" mode the button stays enabled whatever is asked for, so a submit button is not
   * disabled there even at the start.
   */
  setDisabled(isDisabled: boolean): void {
    this.button.disabled = isDisabled && this.page.widget.mode !== 'image';
  }

  /** What the button reports when it is used. */
  getDataProps(): WidgetDataEntry {
    return { id: this.inputId, type: 'button', value: this.props.label };
  }

  protected createElementContent(): HTMLElement {
    this.button.type = 'button';
    this.button.append(this.createIcon('button__icon'), make('span', 'button__label', this.props.title));
    this.setDisabled(this.isSubmit());
    this.listen(this.button, 'click', () => this.run());
    return this.button;
  }

  /**
   * Without a buttonAction a click does nothing. The action is read at the time of the click, not
   * when the listener is attached.
   */
  protected run(): void {
    const { buttonAction } = this.props;
    if (buttonAction) {
      this.page.widget.onButtonClick(buttonAction, this.getDataProps());
    }
  }

  protected override getHoverAction(): WidgetHoverAction | undefined {
    return this.props.buttonActionHover;
  }

  protected override setElementStyles(): void {
    // The base styles come first, because the assignments below have to win over what it may have
    // set for the same properties.
    super.setElementStyles();
    const { fontSize, fontWeight, fontFamily, hoverAnimation } = this.props;
    Object.assign(this.element.style, {
      fontSize: px(fontSize),
      fontWeight,
      fontFamily: familyOf(fontFamily),
      // The shadow is the inner button's, and its movement may lead out of the box.
      boxShadow: '',
      overflow: 'visible',
    });
    const { boxShadow: shadow } = this.props;
    const variables: Record<string, string> = {
      '--hover-time': `${hoverAnimation?.duration ?? 0}ms`,
      '--hover-animation': hoverAnimation?.type ?? 'none',
      '--shadow': shadow
        ? `${px(shadow.offsetX, shadow.offsetY, shadow.blurRadius, shadow.spreadRadius)} ${shadow.color}`
        : 'none',
    };
    for (const name of STATES) {
      // These defaults fill single gaps in a state that was found, for instance a hover state that
      // names only a background. They apply to undefined alone, so an empty string is passed on as
      // it is.
      const {
        backgroundColor = 'transparent',
        textColor = 'inherit',
        border,
        imageUrl,
        ...picture
      } = this.getState(name);
      const { horizontal = 'center', vertical = 'center' } = picture.backgroundPosition ?? {};
      variables[`--${name}-color`] = textColor;
      // The width is rounded down to whole pixels: a size of 2.7 gives "2px solid", and no border
      // at all gives "0px solid transparent".
      variables[`--${name}-border`] =
        `${Math.floor(border?.size ?? 0)}px solid ${border?.color ?? 'transparent'}`;
      variables[`--${name}-background`] = imageUrl
        ? `${cssUrl(imageUrl)} ${horizontal} ${vertical} / ${picture.backgroundSize || 'auto'} no-repeat ${backgroundColor}`
        : backgroundColor;
      // A picture takes the place of the words.
      variables[`--${name}-words`] = imageUrl ? 'hidden' : 'inherit';
    }
    // Custom properties can't be set by assigning to the style object as above; they need
    // setProperty.
    for (const [name, value] of Object.entries(variables)) {
      this.element.style.setProperty(name, value);
    }
  }

  /**
   * Picks one source for the whole look and doesn't merge them: the state itself, else the normal
   * state, else a look made from colors and the picture fields. With only colors.normal.background
   * "red" given, hover also becomes red with a transparent border of 1px. With states.hover given,
   * nothing missing in it is taken from states.normal.
   */
  private getState(name: StateName): ButtonState {
    const { states, colors, imageUrl, backgroundSize, backgroundPosition } = this.props;
    const flat = colors?.[name] ?? colors?.normal;
    return (
      states?.[name] ??
      states?.normal ?? {
        backgroundColor: flat?.background,
        textColor: flat?.text,
        border: { size: 1, color: flat?.border ?? 'transparent' },
        imageUrl,
        backgroundSize,
        backgroundPosition,
      }
    );
  }
}
