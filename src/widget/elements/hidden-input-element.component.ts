/*
 * Sends a value without showing anything. It starts with defaultValue, fill may replace it with
 * the value of the source element, and getData falls back to hiddenInput when the result is empty,
 * 0 or false.
 */
import { WidgetElementComponent } from '../components/widget-element.component';
import { make } from '../core/dom';
import type { WidgetDataEntry, WidgetElementProps } from '../core/widget-props';

interface HiddenInputProps extends WidgetElementProps {
  hiddenInput?: string;
}

/** A value that goes out with the others: a fixed one, or that of another element. */
export class HiddenInputElementComponent extends WidgetElementComponent<HiddenInputProps> {
  private value: unknown;

  override getData(): WidgetDataEntry[] {
    const { hiddenInput, name } = this.props;
    return [{ id: this.inputId, type: name, value: this.value || hiddenInput }];
  }

  override fill(data: readonly WidgetDataEntry[]): void {
    const { sourceElementId } = this.props;
    // Entries carry the prefixed id: a source of "a1" is looked up as "zentor_a1". Without a match
    // the earlier value stays.
    const source = sourceElementId && data.find(({ id }) => id === `zentor_${sourceElementId}`);
    if (source) {
      this.value = source.value;
    }
  }

  override isSeen(): boolean {
    return false;
  }

  protected createElementContent(): HTMLElement {
    this.value = this.props.defaultValue;
    return make('div');
  }
}
