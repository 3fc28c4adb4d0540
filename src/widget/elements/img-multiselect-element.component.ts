/*
 * Shows options as picture tiles that can be pressed, one or several at a time. The chosen values
 * live in selected, and tiles links each button to its value; showSelected copies the choice to
 * the buttons after each change. A tap goes through choose, which updates the choice, then the
 * display, and then calls onChange.
 */
import { InputElementComponent } from '../components/input-element.component';
import { cssUrl, make, px } from '../core/dom';
import type { WidgetElementProps } from '../core/widget-props';
import { type Choice, findUsual, readChoices } from './choices';

type PictureOption = Choice & { url?: string };

interface ImgMultiselectProps extends WidgetElementProps {
  select: {
    options?: Partial<PictureOption>[];
    defaultOption?: string;
    multiOptions?: boolean;
    imgBlockSize?: { width?: number; height?: number };
    imgPosition?: { horizontal: string; vertical: string };
    imgSize?: string;
  };
}

const USUAL_SIZE = 80;

/** Pictures to choose from. */
export class ImgMultiselectElementComponent extends InputElementComponent<ImgMultiselectProps> {
  private selected: string[] = [];
  private readonly tiles = new Map<HTMLElement, string>();

  getValue(): string[] {
    return this.selected;
  }

  protected createElementContent(): HTMLElement {
    const { select } = this.props;
    const dynamic = this.page.getCustomProps(this.props.id)?.dynamicOptions;
    // Options from the page's custom props replace the configured ones entirely, even when that
    // list is empty.
    const options = readChoices((dynamic as Partial<PictureOption>[] | undefined) ?? select.options);
    for (const option of options) {
      const tile = this.createTile(option);
      this.tiles.set(tile, option.value);
      this.listen(tile, 'click', () => this.choose(option.value));
    }
    // The default is looked up by id, but what gets selected is the option's value. Without a
    // default, or when no id matches, nothing is selected.
    const usual = findUsual(options, select.defaultOption);
    this.selected = usual ? [usual.value] : [];
    this.showSelected();
    return make('div', 'img-multiselect', ...this.tiles.keys());
  }

  /** Nobody can choose where there is nothing. */
  protected override findFault(): string | null {
    return this.tiles.size ? super.findFault() : null;
  }

  private createTile({ url, label }: PictureOption): HTMLElement {
    const { imgBlockSize, imgPosition, imgSize } = this.props.select;
    const tile = make('button', 'img-multiselect__option', make('span', 'img-multiselect__icon icon-check'));
    tile.type = 'button';
    tile.ariaLabel = label;
    const { horizontal = 'center', vertical = 'center' } = imgPosition ?? {};
    Object.assign(tile.style, {
      width: px(imgBlockSize?.width ?? USUAL_SIZE),
      height: px(imgBlockSize?.height ?? USUAL_SIZE),
      background: `${cssUrl(url ?? '')} ${horizontal} ${vertical} / ${imgSize || 'cover'} no-repeat`,
    });
    return tile;
  }

  /** A second tap takes the choice back. */
  private choose(value: string): void {
    // If filtering removed something, the value was chosen before and this tap takes it back.
    // Otherwise it is added or replaces the rest: after "a", a tap on "b" gives "a" and "b" with
    // multiOptions, else only "b". Each change makes a new array, so a list handed out by getValue
    // earlier isn't altered.
    const others = this.selected.filter((one) => one !== value);
    if (others.length < this.selected.length) {
      this.selected = others;
    } else {
      this.selected = this.props.select.multiOptions ? [...this.selected, value] : [value];
    }
    this.showSelected();
    this.onChange();
  }

  private showSelected(): void {
    // Tiles are matched by value, so two options with the same value are pressed and released
    // together.
    for (const [tile, value] of this.tiles) {
      tile.ariaPressed = String(this.selected.includes(value));
    }
  }
}
