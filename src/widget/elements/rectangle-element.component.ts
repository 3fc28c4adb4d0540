/*
 * Draws a rectangle with a colour, a picture and effects on two layers. The inner content carries
 * the background and the blur of what lies behind it. The outer element carries border, turn,
 * mask, opacity and its own blur, which therefore act on the content too.
 */
import { WidgetElementComponent } from '../components/widget-element.component';
import { MASK_PROXY } from '../core/constants';
import { cssUrl, make, turned } from '../core/dom';
import type { WidgetElementProps } from '../core/widget-props';

interface RectangleProps extends WidgetElementProps {
  imageUrl?: string;
  backgroundSize?: string;
  backgroundPosition?: { horizontal: string; vertical: string };
  rotation?: number;
  /** Where this picture is transparent, the rectangle isn't drawn. */
  maskUrl?: string;
  /** In percent. */
  opacity?: number;
  filterBlurSize?: number;
  /** Blurs what lies behind. */
  filterLensSize?: number;
}

export class RectangleElementComponent extends WidgetElementComponent<RectangleProps> {
  protected createElementContent(): HTMLElement {
    const { imageUrl, backgroundColor, backgroundSize, backgroundPosition, filterLensSize } = this.props;
    const content = make('div', 'widget-element__content');
    const lens = filterLensSize ? `blur(${filterLensSize}px)` : '';
    Object.assign(content.style, {
      backgroundColor,
      backgroundImage: imageUrl ? cssUrl(getImageUrl(imageUrl)) : '',
      backgroundRepeat: 'no-repeat',
      backgroundSize,
      backgroundPosition: `${backgroundPosition?.horizontal ?? 'center'} ${backgroundPosition?.vertical ?? 'center'}`,
      backdropFilter: lens,
      webkitBackdropFilter: lens,
    });
    return content;
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setBorder();
    const { rotation = 0, maskUrl, opacity, filterBlurSize } = this.props;
    // Stretched to the element's full width and height, whatever the picture's proportions.
    const mask = maskUrl ? `${cssUrl(MASK_PROXY + maskUrl)} center / 100% 100% no-repeat` : '';
    // An opacity of 0 is a real value, hence the test for null: 40 gives 0.4, 0 hides the
    // rectangle, and an absent one sets nothing.
    Object.assign(this.element.style, {
      ...turned(rotation),
      mask,
      webkitMask: mask,
      opacity: opacity == null ? '' : opacity / 100,
      filter: filterBlurSize ? `blur(${filterBlurSize}px)` : '',
    });
  }
}

/** A moving picture starts from its beginning each time. */
function getImageUrl(url: string): string {
  // A new query makes a new address, so the browser doesn't go on with a picture it already has.
  // An address that ends otherwise, also one with a query of its own, stays as it is.
  return /\.(gif|svg)$/.test(url) ? `${url}?t=${Date.now()}` : url;
}
