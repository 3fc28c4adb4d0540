/*
 * Lays a badge's picture over that of a product while the badge is active and has an image. The
 * wrapper differs between row and column; without a view type the outer element stays empty. The
 * badge's CSS is left to the base class.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { InlineStyleBase } from '../../core/inline-style/inline-style-base';
import type { ViewType } from '../view-type';

/** "Новинка", "Хит": a picture over the product's own, placed by the backend's CSS. */
@Component({
  selector: 'app-shop-badge',
  template: `
    <div class="badge_element">
      @if (badge_is_active() && badge_image()) {
        @if (viewType() === 'row') {
          <div class="badge-item"><img class="badge_img" alt="" [src]="badge_image()" /></div>
        } @else if (viewType() === 'column') {
          <div><img class="badge_img" alt="" [src]="badge_image()" /></div>
        }
      }
    </div>
  `,
  styleUrl: './shop-badge.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopBadgeComponent extends InlineStyleBase {
  readonly badge_is_active = input(false);
  readonly badge_name = input('');
  readonly badge_image = input('');
  readonly badge_style = input('');
  readonly viewType = input<ViewType>();

  /**
   * The input itself and not its value, so that the base class can read CSS that arrives or
   * changes later.
   */
  protected override readonly inlineCss = this.badge_style;
}
