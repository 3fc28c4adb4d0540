/*
 * Builds a telephone field whose text is shaped by one of three masks, chosen by the element's
 * subtype. maskField hands back a write function, and setValue, the country list and showMask put
 * text into the field through it. The mask kept here holds the chosen country, and its calling
 * code is what an untouched field shows. Emptiness therefore means no digits beyond the code, and
 * getValue, findFault and the class for an empty field all rest on that.
 */
import { InputElementComponent, WRONG_VALUE } from '../components/input-element.component';
import { make } from '../core/dom';
import { maskField } from '../core/masked-field';
import type { WidgetElementProps } from '../core/widget-props';
import {
  createSpacedMask,
  digitsOf,
  EMPTY_SPACED,
  HOMELAND_MASK,
  INTERNATIONAL_MASK,
  PHONE_COUNTRY_MASKS,
  type PhoneMask,
} from './phone-masks';

interface PhoneProps extends WidgetElementProps {
  placeholderColor?: string;
  maskColor?: string;
  mask?: PhoneMask;
}

/**
 * A phone number: without a subtype a Russian one in its usual spacing, as "homeland" one without spaces,
 * and as "international" one of the country chosen beside it.
 */
export class PhoneElementComponent extends InputElementComponent<PhoneProps> {
  private readonly field = make('input', 'widget-element__input');
  private readonly select = make('select', 'phone__country');
  private mask?: PhoneMask;
  private write!: (text: string) => void;

  override getElementInput(): HTMLInputElement {
    return this.field;
  }

  /** Digits with the country's code; of a number in spaces only a whole one counts. */
  getValue(): string {
    // A bare code gives an empty string with every subtype. A partial 7916 comes back as it stands
    // unless the number is spaced, and findFault is what reports it.
    const digits = digitsOf(this.field.value);
    return this.isEmpty() || (this.isSpaced && digits.length !== 11) ? '' : digits;
  }

  private get isSpaced(): boolean {
    return !this.props.elementSubtype;
  }

  private get isInternational(): boolean {
    return this.props.elementSubtype === 'international';
  }

  protected createElementContent(): HTMLElement {
    const { defaultValue, maskColor, placeholderColor } = this.props;
    const given = typeof defaultValue === 'object' ? (defaultValue as PhoneMask | null) : undefined;
    // A default value can be a country record instead of a number. It counts only if it has a
    // code, otherwise the mask of the props is taken. This comes first because fillSelect and
    // setValue read it.
    this.mask = given?.code ? given : this.props.mask;
    this.setFieldAttributes(this.field);
    this.field.type = 'tel';
    this.field.autocomplete = 'tel';
    this.element.style.setProperty('--mask-color', maskColor ?? placeholderColor ?? 'inherit');
    const options = this.isSpaced
      ? createSpacedMask()
      : this.isInternational
        ? INTERNATIONAL_MASK
        : HOMELAND_MASK;
    this.write = maskField(this.field, options, this.page.widget.signal);
    if (!this.isSpaced) {
      this.fillSelect();
    }
    // Needs write, and the options of the list too, since a select can't take a value it has no
    // option for.
    this.setValue(defaultValue);
    this.listen(this.field, 'input', () => this.showMask());
    this.listen(this.field, 'click', () => this.goOnAtEnd());
    this.listenToTyping(this.field);
    const row = make('div', 'input__wrapper', this.createIcon('input__icon'), this.field);
    if (!this.isSpaced) {
      row.prepend(this.select);
    }
    return row;
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setTextStyles();
    this.setFrame();
  }

  /** Takes digits, or a record that holds them. */
  protected override setValue(value: unknown): void {
    const phone = value && typeof value === 'object' ? (value as { phone?: string }).phone : value;
    const digits = digitsOf(String(phone ?? ''));
    if (this.isInternational && digits) {
      // The first matching code wins: 375291234567 becomes BY. Digits with no known code leave the
      // country as it was.
      this.mask = PHONE_COUNTRY_MASKS.find(({ code }) => `+${digits}`.startsWith(code)) ?? this.mask;
      this.select.value = this.mask?.value ?? '';
    }
    this.write(digits.length > 1 ? `+${digits}` : this.code);
    this.showMask();
  }

  protected override isEmpty(): boolean {
    const digits = digitsOf(this.field.value);
    return !digits || digits === digitsOf(this.code);
  }

  protected override findFault(): string | null {
    return this.isEmpty() || this.isWhole ? super.findFault() : WRONG_VALUE;
  }

  private get isWhole(): boolean {
    const { length } = digitsOf(this.field.value);
    // International numbers differ in length, so for them there is only a minimum.
    return this.isInternational ? length >= 11 : length === 11;
  }

  /** A tap on the code mustn't put the next digits before the first; a whole number can be corrected anywhere. */
  private goOnAtEnd(): void {
    if (!this.isWhole) {
      // Finds the place right behind the last digit: 7 in "+7 (916) ___ - __ - __".
      const end = this.field.value.search(/\D*$/);
      this.field.setSelectionRange(end, end);
    }
  }

  /** What stands in the field before anybody has typed. */
  private get code(): string {
    return this.isSpaced ? EMPTY_SPACED : this.mask?.code || '+7';
  }

  private showMask(): void {
    if (!digitsOf(this.field.value)) {
      this.write(this.code);
    }
    this.field.classList.toggle(make('i', 'phone_empty').className, this.isEmpty());
  }

  private fillSelect(): void {
    const { select } = this;
    select.ariaLabel = 'Страна';
    select.disabled = !this.isInternational;
    const countries = this.isInternational ? PHONE_COUNTRY_MASKS : [{ value: 'RU' }];
    select.append(
      ...countries.map(({ value }) => new Option(value, value, false, value === this.mask?.value)),
    );
    // Another country drops the number typed so far and starts again from its code. The mask is
    // set first because the code is read from it.
    this.listen(select, 'change', () => {
      this.mask = PHONE_COUNTRY_MASKS.find(({ value }) => value === select.value);
      this.write(this.code);
      this.showMask();
      this.onChange();
    });
  }
}
