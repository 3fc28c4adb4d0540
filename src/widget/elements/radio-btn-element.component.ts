/*
 * Shows a list of options of which one can be chosen, and reveals the page element tied to it. A
 * change first updates the linked elements and then reports the new value. getValue reads the
 * checked input, or gives an empty string when there is none.
 */
import { InputElementComponent } from '../components/input-element.component';
import type { WidgetElementProps } from '../core/widget-props';
import { type Choice, type ChoiceLook, createChoices, readChoices } from './choices';

interface RadioProps extends WidgetElementProps {
  radio: ChoiceLook & { availableBtns: WidgetRadioOption[] };
}

interface WidgetRadioOption extends Partial<Choice> {
  /** Element of the same page that shows only with this choice. */
  elementId?: string;
}

export class RadioBtnElementComponent extends InputElementComponent<RadioProps> {
  private inputs: HTMLInputElement[] = [];

  getValue(): string {
    return this.inputs.find(({ checked }) => checked)?.value ?? '';
  }

  protected createElementContent(): HTMLElement {
    const { radio, textColor } = this.props;
    // These two come after the spread, so they win over the same keys in radio.
    const look: ChoiceLook = { ...radio, type: 'radio', textColor };
    const { list, inputs } = createChoices(readChoices(radio.availableBtns), look);
    this.inputs = inputs;
    this.listen(list, 'change', () => {
      this.showLinkedElement();
      this.onChange();
    });
    return list;
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setTextStyles();
  }

  private showLinkedElement(): void {
    const options = readChoices(this.props.radio.availableBtns);
    const chosen = options.find(({ value }) => value === this.getValue())?.elementId;
    for (const { elementId } of options) {
      if (elementId) {
        // Ids are compared, not options, so an element shared by two choices stays visible for
        // both.
        this.page.getElement(elementId)?.setElementVisibility(elementId === chosen);
      }
    }
  }
}
