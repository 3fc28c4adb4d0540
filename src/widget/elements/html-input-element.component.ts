import { WidgetElementComponent } from '../components/widget-element.component';
import { make } from '../core/dom';
import { safeMarkup } from '../core/safe-markup';
import type { WidgetElementProps } from '../core/widget-props';

interface MarkupProps extends WidgetElementProps {
  defaultHtml?: string;
  postHtml?: string;
}

/** Markup of somebody else's: a block of HTML, or the post of a social network. */
export class HTMLInputElementComponent extends WidgetElementComponent<MarkupProps> {
  /** Its size doesn't count: what stands in it runs over. */
  override isSeen(): boolean {
    return this.isVisible() && !!this.element.firstChild?.hasChildNodes();
  }

  protected createElementContent(): HTMLElement {
    const { defaultHtml, postHtml } = this.props;
    return make('div', 'widget-element__content', safeMarkup(defaultHtml ?? postHtml ?? ''));
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.element.style.overflow = 'visible';
  }
}
