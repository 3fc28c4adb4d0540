/*
 * Shows a text whose variables are drawn at random and whose placeholders are filled from
 * collected data. Each `fill` starts again from `textContent` in the props, puts a drawn value in
 * place of each variable's label and then fills the placeholders. The first fill, without data,
 * happens when the content is created.
 */
import { fillPlaceholders } from '../components/placeholders';
import { WidgetElementComponent } from '../components/widget-element.component';
import { make, px, turned } from '../core/dom';
import type { WidgetDataEntry, WidgetElementProps } from '../core/widget-props';
import { pickOne } from './random';

interface Product {
  productName?: string;
  price?: string;
  priceFrom?: number;
  priceTo?: number;
}

/** Stands in the text by its label; what it shows is drawn anew each time. */
type TextVariable = { label?: string } & (
  | { type: 'other'; variables?: { value?: string }[] }
  /** One number, or a range. */
  | { type: 'integer'; variables?: { value?: unknown }[] }
  /** The label holds two: one for the name and, after a blank, one for the price. */
  | { type: 'product'; variables?: { value?: Product }[] }
);

interface ArbitraryTextProps extends WidgetElementProps {
  textContent: string;
  lineHeight: number;
  whiteSpace?: string;
  rotation?: number;
  variables?: TextVariable[];
}

/** Line breaks show, whatever becomes of long lines. */
const WITH_BREAKS: Readonly<Record<string, string>> = { normal: 'pre-line', nowrap: 'pre' };

export class ArbitraryTextElementComponent extends WidgetElementComponent<ArbitraryTextProps> {
  private readonly content = make('div', 'widget-element__content');

  override fill(data: readonly WidgetDataEntry[]): void {
    // Variables are applied in their order, each on the result of the one before, so a drawn value
    // that contains a later label is replaced in turn.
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
    // Assigned last, so these win over the same properties set by the calls above. A `whiteSpace`
    // that `WITH_BREAKS` doesn't list is used as it is.
    Object.assign(this.element.style, {
      padding: px(8),
      lineHeight: px(lineHeight),
      whiteSpace: WITH_BREAKS[whiteSpace ?? 'normal'] ?? whiteSpace,
      ...turned(rotation),
    });
  }
}

function drawVariable(text: string, variable: TextVariable): string {
  const { label = '' } = variable;
  switch (variable.type) {
    case 'other':
      return put(text, label, pickOne(variable.variables ?? [])?.value);
    case 'integer': {
      const [from, to] = readRange(pickOne(variable.variables ?? [])?.value);
      // The first entry decides for the whole variable whether a number is drawn between two ends
      // or taken as it stands.
      const isRange = readRange(variable.variables?.[0]?.value).length > 1;
      return put(text, label, isRange ? randomNumber(from, to) : from);
    }
    case 'product': {
      // Splits at the first blank only: "NAME PRICE NOW" gives "NAME" and "PRICE NOW".
      const [nameLabel = '', priceLabel = ''] = label.split(/ (.*)/);
      // Picked once, so that name and price belong to the same product.
      const product = pickOne(variable.variables ?? [])?.value;
      const price = product?.priceFrom ? randomNumber(product.priceFrom, product.priceTo) : product?.price;
      return put(put(text, nameLabel, product?.productName), priceLabel, price);
    }
  }
  return text;
}

function readRange(value: unknown): number[] {
  // The ends come in the order of the object's keys: `{ from: 3, to: 7 }` gives [3, 7], a plain
  // "5" gives [5], and a missing value gives an empty list.
  const ends = typeof value === 'object' ? Object.values(value ?? {}) : [value];
  return ends.map(Number).filter(Number.isFinite);
}

function put(text: string, label: string, value: string | number | undefined): string {
  // An empty label would match between all characters. The value comes from a function because
  // `replaceAll` gives "$&" and the like a special meaning in a plain replacement text. Without a
  // value the label stays in the text.
  return label && value !== undefined ? text.replaceAll(label, () => String(value)) : text;
}

/** A whole number below `to`. */
function randomNumber(from = 0, to = from): number {
  // From 2 to 5 this gives 2, 3 or 4. Without an upper end, a whole `from` comes back unchanged.
  return Math.floor(from + Math.random() * (to - from));
}
