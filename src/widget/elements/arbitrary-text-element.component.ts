import { fillPlaceholders } from '../components/placeholders';
import { WidgetElementComponent } from '../components/widget-element.component';
import { make, px } from '../core/dom';
import type { WidgetDataEntry, WidgetElementProps } from '../core/widget-props';
import { pickOne } from './random';

interface Product {
  productName: string;
  price?: number | string;
  priceFrom?: number;
  priceTo?: number;
}

/** Stands in the text by its label; what it shows is drawn anew each time. */
type TextVariable =
  | { type: 'other'; label: string; variables: { value: string }[] }
  | { type: 'integer'; label: string; variables: { value: number[] }[] }
  /** The label holds two: one for the name and, after a blank, one for the price. */
  | { type: 'product'; label: string; variables: { value: Product }[] };

interface ArbitraryTextProps extends WidgetElementProps {
  textContent: string;
  lineHeight: number;
  whiteSpace?: string;
  rotation?: number;
  variables?: TextVariable[];
}

export class ArbitraryTextElementComponent extends WidgetElementComponent<ArbitraryTextProps> {
  private readonly content = make('div', 'widget-element__content');

  override fill(data: readonly WidgetDataEntry[]): void {
    const text = (this.props.variables ?? []).reduce(drawVariable, this.props.textContent ?? '');
    this.content.textContent = fillPlaceholders(text, data);
  }

  protected createElementContent(): HTMLElement {
    this.fill([]);
    return this.content;
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setTextStyles();
    const { lineHeight, whiteSpace, rotation = 0 } = this.props;
    Object.assign(this.element.style, {
      padding: px(8),
      lineHeight: px(lineHeight),
      whiteSpace: whiteSpace || 'pre-line',
      rotate: `${rotation}deg`,
    });
  }
}

function drawVariable(text: string, variable: TextVariable): string {
  const { label } = variable;
  switch (variable.type) {
    case 'other':
      return put(text, label, pickOne(variable.variables)?.value);
    case 'integer': {
      const [from, to] = pickOne(variable.variables)?.value ?? [];
      const isRange = (variable.variables[0]?.value.length ?? 0) > 1;
      return put(text, label, isRange ? randomNumber(from, to) : from);
    }
    case 'product': {
      const [nameLabel = '', priceLabel = ''] = label.split(/ (.*)/);
      const product = pickOne(variable.variables)?.value;
      const price = product?.priceFrom ? randomNumber(product.priceFrom, product.priceTo) : product?.price;
      return put(put(text, nameLabel, product?.productName), priceLabel, price);
    }
  }
  return text;
}

function put(text: string, label: string, value: string | number | undefined): string {
  return label && value !== undefined ? text.replaceAll(label, () => String(value)) : text;
}

/** A whole number below `to`. */
function randomNumber(from = 0, to = from): number {
  return Math.floor(from + Math.random() * (to - from));
}
