import { UNIQ_ID } from '../core/constants';
import { make, px } from '../core/dom';
import type { WidgetDataEntry, WidgetElementProps } from '../core/widget-props';
import { WidgetElementComponent } from './widget-element.component';

export const WRONG_VALUE = 'Некорректное значение';

export type WidgetField = HTMLInputElement | HTMLTextAreaElement;

/** An element that people fill in. What is wrong with an entry shows once they have touched it. */
export abstract class InputElementComponent<
  Props extends WidgetElementProps = WidgetElementProps,
> extends WidgetElementComponent<Props> {
  private readonly error = make('div', 'widget-element__input-error');
  private touched = false;

  /** The value as it is collected. */
  abstract getValue(): unknown;

  /** The browser's own field, in kinds that have a single one. */
  getElementInput(): WidgetField | undefined {
    return undefined;
  }

  override createElement(): HTMLElement {
    super.createElement();
    const { size, color } = this.props.invalidBorder;
    this.element.style.setProperty('--invalid-border', `${size}px solid ${color}`);
    this.element.style.overflow = 'visible';
    this.element.append(this.error);
    return this.element;
  }

  override getData(): WidgetDataEntry[] {
    return [{ id: this.inputId, type: this.props.name, value: this.getValue() }];
  }

  override fill(data: readonly WidgetDataEntry[]): void {
    const { sourceElementId } = this.props;
    const source = sourceElementId && data.find(({ id }) => id === `zentor_${sourceElementId}`);
    if (source && this.needUpdateValue(source.value)) {
      this.setValue(source.value);
      this.touched = false;
      this.showValidity();
    }
  }

  /** Something hidden by a radio choice can't keep the form from being sent. */
  getValid(): boolean {
    return !this.isVisible() || this.findFault() === null;
  }

  markInputAsTouched(): void {
    this.touched = true;
    this.showValidity();
  }

  /** What people should mend, or null; an entry that isn't required may be empty. */
  protected findFault(): string | null {
    const { use, message } = this.props.required;
    return use && this.isEmpty() ? message : null;
  }

  protected isEmpty(): boolean {
    const value = this.getValue();
    return Array.isArray(value) ? !value.length : !value;
  }

  /** Whether the value of another element may take the place of this one's. */
  protected needUpdateValue(source: unknown): boolean {
    return this.isEmpty() && (Array.isArray(source) ? source.length > 0 : !!source);
  }

  /** Puts a value in, in the form in which `getValue` of the same kind gives it. */
  protected setValue(_value: unknown): void {}

  /** To be called after every change that people make. */
  protected onChange(): void {
    this.markInputAsTouched();
    this.page.widget.onDataChange();
  }

  /** What is wrong is said while people type; the frame turns red when they leave the field. */
  protected listenToTyping(field: WidgetField): void {
    this.listen(field, 'input', () => this.onChange());
    this.listen(field, 'blur', () => this.markInputAsTouched());
  }

  /** The border of a field, which turns into the other one when something is wrong. */
  protected setFrame(): void {
    const { size, color } = this.props.border;
    this.element.style.border = `var(--frame, ${size}px solid ${color})`;
  }

  protected showValidity(): void {
    const fault = this.findFault();
    this.error.textContent = fault;
    this.element.classList.toggle(`${UNIQ_ID}-invalid`, this.touched && fault !== null);
  }

  protected setFieldAttributes(field: WidgetField): void {
    const { top, right, bottom, left } = this.props.paddingsProps;
    field.id = this.inputId;
    field.name = this.props.name;
    field.style.paddingBlock = px(top, bottom);
    field.style.setProperty('--padding-left', px(left));
    field.style.setProperty('--padding-right', px(right));
    field.setAttribute('aria-label', this.props.label || field.placeholder || this.props.name);
  }
}
