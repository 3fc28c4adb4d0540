/*
 * Offers a field that takes plain text, an e-mail address or a number, depending on the element
 * type. Text passes through unchanged, while a number meets a mask during input, readNumber
 * whenever the value is asked for, and roundNumber when the field loses focus. What was entered is
 * kept nowhere but in the field itself.
 */
import { Maskito } from '@maskito/core';
import { InputElementComponent, type WidgetField, WRONG_VALUE } from '../components/input-element.component';
import { make } from '../core/dom';
import type { WidgetElementProps } from '../core/widget-props';

interface TextProps extends WidgetElementProps {
  placeholder?: string;
  placeholderColor?: string;
  numberProps?: { min?: number; max?: number; fractional?: boolean };
}

/** A field of one line or of several: texts, e-mail addresses and numbers. */
export class TextElementComponent extends InputElementComponent<TextProps> {
  /**
   * Initialisers run right after the base constructor, so props must have been set there.
   */
  private readonly field =
    this.props.elementType === 'textArea'
      ? document.createElement('textarea')
      : document.createElement('input');

  override getElementInput(): WidgetField {
    return this.field;
  }

  getValue(): string | number {
    return this.isNumber ? readNumber(this.field.value) : this.field.value;
  }

  private get isNumber(): boolean {
    return this.props.elementType === 'numInput';
  }

  protected createElementContent(): HTMLElement {
    const { field } = this;
    const { placeholder = '', placeholderColor = '', elementType, defaultValue } = this.props;
    field.className = make('input', 'widget-element__input').className;
    field.placeholder = placeholder;
    this.setFieldAttributes(field);
    this.element.style.setProperty('--placeholder-color', placeholderColor);
    this.setValue(defaultValue);
    if (elementType === 'emailInput') {
      field.inputMode = 'email';
      field.autocomplete = 'email';
    }
    if (this.isNumber) {
      field.inputMode = 'decimal';
      // Lets half-typed numbers such as "-" or "12," stand; readNumber makes 0 and 12 of them.
      const mask = new Maskito(field, { mask: /^-?\d*[.,]?\d*$/ });
      this.page.widget.signal.addEventListener('abort', () => mask.destroy());
      this.listen(field, 'blur', () => this.roundNumber());
    }
    this.listenToTyping(field);
    return make('div', 'input__wrapper', this.createIcon('input__icon'), field);
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setTextStyles();
    this.setFrame();
  }

  protected override setValue(value: unknown): void {
    this.field.value = String(value ?? '');
  }

  protected override isEmpty(): boolean {
    // Tests the text, so a number field with 0 in it isn't empty.
    return !this.field.value;
  }

  /** A number follows its source as long as the two differ. */
  protected override needUpdateValue(source: unknown): boolean {
    return this.isNumber ? source !== this.getValue() : super.needUpdateValue(source);
  }

  protected override findFault(): string | null {
    const isWrong =
      this.props.elementType === 'emailInput' && !this.isEmpty() && !/^.+@.+\..+$/.test(this.field.value);
    return isWrong ? WRONG_VALUE : super.findFault();
  }

  private roundNumber(): void {
    const { min = -Infinity, max = Infinity, fractional } = this.props.numberProps ?? {};
    const digits = fractional ? 1000 : 1;
    // Bounds come before rounding. An empty field counts as 0, so it is left holding 0 or the
    // nearest bound.
    const number = Math.min(Math.max(readNumber(this.field.value), min), max);
    // With fractional, three decimals stay: 2.71828 becomes 2718 and then 2.718. Without
    // numberProps nothing is rounded, but 1,5 is still rewritten as 1.5.
    this.setValue(this.props.numberProps ? Math.round(number * digits) / digits : number);
    // Setting the value from code fires no input event, so the change is reported here.
    this.onChange();
  }
}

/** What can't be read counts as nothing entered. */
function readNumber(text: string): number {
  return Number(text.replace(',', '.')) || 0;
}
