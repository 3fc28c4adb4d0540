import { InputElementComponent } from '../components/input-element.component';
import type { WidgetElementProps } from '../core/widget-props';
import { type ChoiceLook, createChoices } from './choices';

interface RadioProps extends WidgetElementProps {
  radio: ChoiceLook & { availableBtns: WidgetRadioOption[] };
}

interface WidgetRadioOption {
  label: string;
  value: string;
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
    const look: ChoiceLook = { ...radio, type: 'radio', textColor };
    const { list, inputs } = createChoices(radio.availableBtns, look);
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
    const options = this.props.radio.availableBtns;
    const chosen = options.find(({ value }) => String(value) === this.getValue())?.elementId;
    for (const { elementId } of options) {
      if (elementId) {
        this.page.getElement(String(elementId))?.setElementVisibility(elementId === chosen);
      }
    }
  }
}
