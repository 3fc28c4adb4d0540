/*
 * Wraps the browser's date input, which works with year-month-day, and shows day-month-year to the
 * rest of the widget. Both getValue and setValue go through turnAround.
 */
import { InputElementComponent } from '../components/input-element.component';
import { make } from '../core/dom';

const MAX_DATE = '3000-01-01';

/** Turns year-month-day into day-month-year, and back. */
const turnAround = (date: string) => date.split('-').reverse().join('-');

export class DatepickerElementComponent extends InputElementComponent {
  private readonly field = make('input', 'widget-element__input');

  override getElementInput(): HTMLInputElement {
    return this.field;
  }

  /** Day, month and year with hyphens. */
  getValue(): string {
    return turnAround(this.field.value);
  }

  protected createElementContent(): HTMLElement {
    const { field } = this;
    this.setFieldAttributes(field);
    field.type = 'date';
    field.max = MAX_DATE;
    this.setValue(this.props.defaultValue);
    this.listen(field, 'input', () => {
      // Text comparison is right only for years of four digits: "12024-01-01" sorts before
      // "3000-01-01", so the year is also compared as a number. An empty field passes both tests
      // untouched.
      if (field.value > MAX_DATE || Number.parseInt(field.value) > 3000) {
        field.value = MAX_DATE;
      }
      this.onChange();
    });
    return make('div', 'input__wrapper', this.createIcon('input__icon'), field);
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setTextStyles();
    this.setFrame();
  }

  protected override setValue(value: unknown): void {
    this.field.value = turnAround(String(value ?? ''));
  }
}
