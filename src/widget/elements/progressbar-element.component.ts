/*
 * Draws a bar whose filled part and percentage label both come from one number, which counts as 0
 * when it is absent.
 */
import { WidgetElementComponent } from '../components/widget-element.component';
import { make, px } from '../core/dom';
import type { WidgetElementProps } from '../core/widget-props';

interface ProgressbarProps extends WidgetElementProps {
  progressbar: { percent?: number; backgroundColor: string; lineColor: string };
}

export class ProgressbarElementComponent extends WidgetElementComponent<ProgressbarProps> {
  protected createElementContent(): HTMLElement {
    const { progressbar, size } = this.props;
    const { percent = 0 } = progressbar;
    const line = make('div', 'progressbar__line');
    // The width is worked out in pixels from the element's own: 45 percent of 320 gives 144.
    line.style.width = px(Math.round((size.width * percent) / 100));
    line.style.backgroundColor = progressbar.lineColor;
    return make('div', 'progressbar', line, make('div', 'progressbar__label', `${percent}%`));
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setTextStyles();
    this.setBorder();
    // Colours the element itself, so it shows where the line doesn't reach.
    this.element.style.backgroundColor = this.props.progressbar.backgroundColor;
  }
}
