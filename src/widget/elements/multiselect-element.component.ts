/*
 * A dropdown made of a field button and a list of option buttons. The chosen values are kept in
 * selected, and showSelected copies them into the field's text and the pressed state of the
 * options. Whether the list is open is stored nowhere but in the OPEN_SELECT class on the element,
 * which toggle sets and closeFromOutside reads. The option buttons are built once and must be in
 * the list before setValue first marks them.
 */
import { InputElementComponent } from '../components/input-element.component';
import { UNIQ_ID } from '../core/constants';
import { make } from '../core/dom';
import type { WidgetElementProps } from '../core/widget-props';
import { type Choice, findUsual, readChoices } from './choices';

interface MultiselectProps extends WidgetElementProps {
  select: { options?: Partial<Choice>[]; defaultOption?: string; multiOptions?: boolean };
}

/** Marks an open list: as long as there is one, a tap beside the widget closes the list alone. */
export const OPEN_SELECT = `${UNIQ_ID}-select_open`;
const LIST_HEIGHT = 200;

/** A list that drops down from its field, for one choice or several. */
export class MultiselectElementComponent extends InputElementComponent<MultiselectProps> {
  private readonly field = make('button', 'select__input widget-element__input');
  private readonly text = make('span', 'select__value');
  private readonly list = make('div', 'select__dropdown');
  private selected: string[] = [];

  /** In the order in which they were chosen. */
  getValue(): string[] {
    return this.selected;
  }

  protected createElementContent(): HTMLElement {
    this.field.type = 'button';
    this.field.id = this.inputId;
    this.field.ariaLabel = this.props.label || this.props.name;
    this.field.append(this.text, make('span', 'select__arrow icon-2-down-open'));
    this.list.append(
      ...this.options.map(({ label, value }) => {
        const option = make('button', 'select__option', label);
        option.type = 'button';
        option.dataset['value'] = value;
        return option;
      }),
    );
    const { defaultValue, select } = this.props;
    const usual = findUsual(this.options, select.defaultOption);
    // A non-empty defaultValue wins over the default option; with neither, setValue gets undefined
    // and clears the choice.
    this.setValue(Array.isArray(defaultValue) && defaultValue.length ? defaultValue : usual && [usual.value]);
    this.listen(this.field, 'click', () => this.toggle());
    this.listen(this.list, 'click', ({ target }) => {
      const value = (target as HTMLElement).dataset['value'];
      // A click between the options lands on the list, which has no value. The test is against
      // undefined because an empty string may be a real value.
      if (value !== undefined) {
        this.choose(value);
      }
    });
    // The document outlives the widget, so the signal has to remove this listener when it aborts.
    document.addEventListener('click', (event) => this.closeFromOutside(event), {
      signal: this.page.widget.signal,
    });
    return make('div', 'select', this.field, this.list);
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setTextStyles();
    this.setFrame();
  }

  protected override setValue(value: unknown): void {
    const known = this.options.map((option) => option.value);
    // Values are compared as text, and those that no option has are dropped: with options "1" and
    // "2", the input [1, 7] leaves "1".
    this.selected = Array.isArray(value) ? value.map(String).filter((one) => known.includes(one)) : [];
    this.showSelected();
  }

  /** Nobody can choose from an empty list. */
  protected override findFault(): string | null {
    return this.options.length ? super.findFault() : null;
  }

  /**
   * Builds new objects at each access, so compare options by value and not by identity.
   */
  private get options(): Choice[] {
    const dynamic = this.page.getCustomProps(this.props.id)?.dynamicOptions as Partial<Choice>[] | undefined;
    return readChoices(dynamic ?? this.props.select.options);
  }

  private choose(value: string): void {
    // A single choice replaces the old one and closes the list, and choosing it again keeps it.
    // With multiOptions the list stays open and a second tap takes the value back.
    if (!this.props.select.multiOptions) {
      this.selected = [value];
      this.toggle(false);
    } else if (this.selected.includes(value)) {
      this.selected = this.selected.filter((one) => one !== value);
    } else {
      this.selected = [...this.selected, value];
    }
    this.showSelected();
    this.onChange();
  }

  private showSelected(): void {
    // The text follows the order of the options, not of the taps: choosing C and then A shows "A,
    // C", while getValue gives C before A.
    const chosen = this.options.filter(({ value }) => this.selected.includes(value));
    this.text.textContent = chosen.map(({ label }) => label).join(', ');
    for (const option of this.list.children as HTMLCollectionOf<HTMLElement>) {
      option.ariaPressed = String(this.selected.includes(option.dataset['value'] ?? ''));
    }
  }

  private toggle(isOpen = !this.element.classList.contains(OPEN_SELECT)): void {
    const { bottom } = this.element.getBoundingClientRect();
    // Opens upwards when the list wouldn't fit below: with the element's bottom at 550 in a window
    // 700 high, 550 + 200 is more than 700.
    this.list.classList.toggle(`${UNIQ_ID}-select__dropdown_up`, bottom + LIST_HEIGHT > innerHeight);
    this.element.classList.toggle(OPEN_SELECT, isOpen);
    // An open element is lifted over closed ones, so that its list isn't covered by those that
    // follow; the index keeps their order otherwise.
    this.element.style.zIndex = String((isOpen ? 200_000 : 10_000) + this.index);
    this.field.ariaExpanded = String(isOpen);
    if (!isOpen) {
      this.markInputAsTouched();
    }
  }

  private closeFromOutside(event: Event): void {
    // The click that opens the list reaches the document as well; it passes through this element
    // and so doesn't close the list again.
    if (this.element.classList.contains(OPEN_SELECT) && !event.composedPath().includes(this.element)) {
      this.toggle(false);
    }
  }
}
