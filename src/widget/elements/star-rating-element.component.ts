import { InputElementComponent } from '../components/input-element.component';
import { make, px } from '../core/dom';
import type { WidgetAction, WidgetElementProps } from '../core/widget-props';
import { createGroupName } from './choices';

interface StarRatingProps extends WidgetElementProps {
  starsCount?: number;
  activeStarColor: string;
  unActiveStarColor: string;
  starActions?: WidgetStarAction[];
}

/** Choosing the star runs the action as a button would. */
interface WidgetStarAction {
  star: number;
  actionType: string;
  /** Hash of the widget that follows. */
  widgetId?: string;
  pageId?: string;
}

export class StarRatingElementComponent extends InputElementComponent<StarRatingProps> {
  /** From the highest to the lowest, so that the style sheet can light all stars below the chosen one. */
  private inputs: HTMLInputElement[] = [];

  getValue(): number {
    return Number(this.inputs.find(({ checked }) => checked)?.value ?? 0);
  }

  /** What a tap on a star runs beside the rating. */
  get actions(): (WidgetAction & { star?: number })[] {
    const { starActions = [] } = this.props;
    return starActions.map(({ star, actionType: type, pageId, widgetId: widgetHash }) => ({
      star,
      type,
      pageId,
      widgetHash,
      closeAfter: 0,
    }));
  }

  protected createElementContent(): HTMLElement {
    const { starsCount = 5, activeStarColor, unActiveStarColor } = this.props;
    const name = createGroupName();
    const row = make('div', 'rating');
    row.style.setProperty('--active', activeStarColor);
    row.style.setProperty('--inactive', unActiveStarColor);
    for (let star = starsCount; star > 0; star--) {
      const input = make('input', 'rating__star');
      const title = `Оценка «${star}»`;
      Object.assign(input, { type: 'radio', name, value: star, title, ariaLabel: title });
      row.append(input);
      this.inputs.push(input);
    }
    this.setValue(this.props.defaultValue);
    // A tap on the chosen star changes nothing, but runs its action again.
    this.listen(row, 'click', ({ target }) => {
      if (target instanceof HTMLInputElement) {
        this.onChange();
        this.runAction(this.getValue());
      }
    });
    return row;
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setBorder();
    const { backgroundColor, fontSize } = this.props;
    Object.assign(this.element.style, { backgroundColor, fontSize: px(fontSize) });
  }

  protected override setValue(value: unknown): void {
    for (const input of this.inputs) {
      input.checked = Number(input.value) === Number(value);
    }
  }

  private runAction(star: number): void {
    const action = this.actions.find((entry) => entry.star === star);
    if (action) {
      this.page.widget.onButtonClick(action);
    }
  }
}
