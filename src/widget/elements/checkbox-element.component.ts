import { InputElementComponent } from '../components/input-element.component';
import { make, px } from '../core/dom';
import type { WidgetElementProps } from '../core/widget-props';

interface CheckboxProps extends WidgetElementProps {
  checkbox?: {
    size?: number;
    checked?: boolean;
    backgroundColor?: string;
    color?: string;
    checkedColor?: string;
  };
  /** Boxes of the same page that are ticked along with this one. */
  subordinateElementsIds?: string[];
}

/** One box to tick; all of the element's area takes the tap. */
export class CheckboxElementComponent extends InputElementComponent<CheckboxProps> {
  private readonly field = make('input', 'checkbox');

  override getElementInput(): HTMLInputElement {
    return this.field;
  }

  getValue(): boolean {
    return this.field.checked;
  }

  protected createElementContent(): HTMLElement {
    const { size = 20, checked, backgroundColor, color = '', checkedColor = '' } = this.props.checkbox ?? {};
    this.setFieldAttributes(this.field);
    this.field.type = 'checkbox';
    this.field.checked = !!checked;
    Object.assign(this.field.style, { fontSize: px(size), padding: 0, backgroundColor });
    this.field.style.setProperty('--color', color);
    this.field.style.setProperty('--checked-color', checkedColor);
    this.listen(this.field, 'change', () => this.follow(this.field.checked, new Set()));
    return make('label', 'checkbox__area', this.field);
  }

  /** Each box changes at most once, however they name each other. */
  private follow(isChecked: boolean, done: Set<CheckboxElementComponent>): void {
    done.add(this);
    this.field.checked = isChecked;
    this.onChange();
    for (const id of this.props.subordinateElementsIds ?? []) {
      const other = this.page.getElement(id);
      if (other instanceof CheckboxElementComponent && !done.has(other)) {
        other.follow(isChecked, done);
      }
    }
  }
}
