/*
 * Draws a link with its own colours for the link, active and visited states, handed to the style
 * sheet as variables.
 */
import { WidgetElementComponent } from '../components/widget-element.component';
import { make, px } from '../core/dom';
import { safeLink } from '../core/safe-markup';
import type { WidgetElementProps } from '../core/widget-props';

interface LinkProps extends WidgetElementProps {
  link: {
    value?: string;
    label?: string;
    targetBlank?: boolean;
    color?: { link?: string; active?: string; visited?: string };
  };
}

export class LinkElementComponent extends WidgetElementComponent<LinkProps> {
  protected createElementContent(): HTMLElement {
    // Without a label the address itself serves as the text.
    const { value = '', label = value, targetBlank, color } = this.props.link;
    const link = make('a', 'link', label);
    const address = value && safeLink(value);
    // The address is used only as safeLink returns it. When that is empty, no href is set, and the
    // browser shows the anchor as text that can't be followed.
    if (address) {
      link.href = address;
    }
    if (targetBlank) {
      link.target = '_blank';
      // Keeps the opened page from reaching this one through window.opener.
      link.rel = 'noopener';
    }
    for (const state of ['link', 'active', 'visited'] as const) {
      link.style.setProperty(`--${state}-color`, color?.[state] ?? 'inherit');
    }
    return make('div', 'widget-element__content', link);
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setTextStyles();
    Object.assign(this.element.style, { padding: px(8), lineHeight: 1.5 });
  }
}
