/*
 * Draws the button that closes the widget and reports its click to the widget, with the configured
 * cancel action and an entry describing the button. Colours and icon size go on the outer element,
 * not on the button.
 */
import { WidgetElementComponent } from '../components/widget-element.component';
import { iconClass, make, px } from '../core/dom';
import type { WidgetCancelAction, WidgetElementProps } from '../core/widget-props';
import { WIDGET_ICONS } from '../icons';

interface CancelProps extends WidgetElementProps {
  iconColor: string;
  iconSize?: number;
  cancelAction?: WidgetCancelAction;
}

const USUAL_ICON = 'zentor-02-cancel';

/** The cross that closes the widget. */
export class CancelElementComponent extends WidgetElementComponent<CancelProps> {
  protected createElementContent(): HTMLElement {
    const { icon, cancelAction, label } = this.props;
    const button = make('button', 'close');
    // Nobody would find a cross without its sign.
    const isKnown = Object.hasOwn(WIDGET_ICONS, icon.class.replace('zentor', 'icon'));
    button.classList.add(iconClass(isKnown ? icon.class : USUAL_ICON));
    button.type = 'button';
    button.ariaLabel = 'Закрыть';
    // Put together once, when the content is built, so each click reports the same entry.
    const clicked = { id: this.inputId, type: 'button', value: label };
    // A missing action becomes one with an empty type, so onCancelClick gets an object in either
    // case.
    this.listen(button, 'click', () => this.page.widget.onCancelClick(cancelAction ?? { type: '' }, clicked));
    return button;
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    const { backgroundColor, iconColor, iconSize = 20 } = this.props;
    Object.assign(this.element.style, { backgroundColor, color: iconColor, fontSize: px(iconSize) });
  }
}
