/*
 * Keeps a field in the shape of hours and minutes, with underscores for digits still to come.
 * Seconds are cut off on the way in and getValue adds ":00" on the way out, so 09:30:00 survives
 * the round trip. The mask must be attached before setValue, which writes through it.
 */
import { maskitoWithPlaceholder } from '@maskito/kit';
import { InputElementComponent, WRONG_VALUE } from '../components/input-element.component';
import { make } from '../core/dom';
import { maskField } from '../core/masked-field';

const EMPTY = '__:__';

/** A time of day, typed as hours and minutes. */
export class TimepickerElementComponent extends InputElementComponent {
  private readonly field = make('input', 'widget-element__input');
  private write!: (text: string) => void;

  override getElementInput(): HTMLInputElement {
    return this.field;
  }

  getValue(): string {
    return this.isEmpty() ? '' : `${this.field.value}:00`;
  }

  protected createElementContent(): HTMLElement {
    this.setFieldAttributes(this.field);
    this.field.inputMode = 'numeric';
    const { plugins, preprocessors, postprocessors } = maskitoWithPlaceholder(EMPTY);
    const options = {
      plugins,
      preprocessors,
      postprocessors,
      // A function, because the second digit depends on the first: after 2 only 0 to 3 fit, so 23
      // passes and 24 doesn't.
      mask: ({ value }: { value: string }) => [
        /[0-2]/,
        value.startsWith('2') ? /[0-3]/ : /\d/,
        ':',
        /[0-5]/,
        /\d/,
      ],
    };
    this.write = maskField(this.field, options, this.page.widget.signal);
    this.setValue(this.props.defaultValue);
    this.listenToTyping(this.field);
    return make('div', 'input__wrapper', this.createIcon('input__icon'), this.field);
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setTextStyles();
    this.setFrame();
  }

  /** Seconds aren't shown. */
  protected override setValue(value: unknown): void {
    const [hours = '', minutes = ''] = String(value ?? '').split(':');
    this.write(`${hours}:${minutes}`);
    // If nothing is left in the field after writing, the bare pattern is shown.
    this.field.value ||= EMPTY;
  }

  protected override isEmpty(): boolean {
    return !/\d/.test(this.field.value);
  }

  protected override findFault(): string | null {
    // A half-typed 09:3_ is a fault, while an empty field is left to the base class.
    return this.isEmpty() || /^\d\d:\d\d$/.test(this.field.value) ? super.findFault() : WRONG_VALUE;
  }
}
