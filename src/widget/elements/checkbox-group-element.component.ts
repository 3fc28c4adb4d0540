/*
 * Shows a list of checkboxes and reports the values of the ticked ones. The native inputs hold the
 * state: getValue reads them afresh each time, and findFault counts what getValue returns. Until
 * createElementContent has run there are no inputs, so the value is an empty list.
 */
import { InputElementComponent } from '../components/input-element.component';
import type { WidgetElementProps } from '../core/widget-props';
import { type Choice, type ChoiceLook, createChoices, readChoices } from './choices';

interface CheckboxGroupProps extends WidgetElementProps {
  group: Omit<ChoiceLook, 'size'> & { items: Partial<Choice>[]; checkboxSize: number };
  /** How many may be ticked, both ends included. */
  requiredCheckboxes?: { from?: number; to?: number };
}

export class CheckboxGroupElementComponent extends InputElementComponent<CheckboxGroupProps> {
  private inputs: HTMLInputElement[] = [];

  getValue(): string[] {
    return this.inputs.filter(({ checked }) => checked).map(({ value }) => value);
  }

  protected createElementContent(): HTMLElement {
    const { group } = this.props;
    const look: ChoiceLook = { ...group, type: 'checkbox', size: group.checkboxSize };
    const { list, inputs } = createChoices(readChoices(group.items), look);
    this.inputs = inputs;
    // Change events bubble, so one listener on the list serves every box.
    this.listen(list, 'change', () => this.onChange());
    return list;
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setTextStyles();
  }

  protected override findFault(): string | null {
    const { requiredCheckboxes: limits } = this.props;
    // A limit of 0 counts as none and becomes the number of boxes. With 3 boxes, from 5 and to 0,
    // both limits end up as 3. An empty group gets a lower limit of 0 and so passes.
    const to = limits?.to || this.inputs.length;
    // More than there are would keep the form from being sent for ever.
    const from = Math.min(limits?.from ?? 1, to, this.inputs.length);
    const { length } = this.getValue();
    const isRight = !this.props.required.use || (length >= from && length <= to);
    return isRight ? null : `Отметьте от ${from} до ${to} вариантов`;
  }
}
