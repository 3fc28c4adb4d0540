/*
 * Draws the header button that opens the side menu, with either the brand's icon or the standard
 * line icon. The choice follows from the custom CSS, and the opening is left to `SideMenuService`.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { StyleStateService } from '../../core/style/style-state.service';
import { LineIconComponent } from '../../core/ui/line-icon.component';
import { SideMenuService } from './side-menu.service';

/** Opens the side menu from a page's header. */
@Component({
  selector: 'app-menu-button',
  imports: [LineIconComponent],
  template: `
    <button type="button" aria-label="Меню" (click)="sideMenu.open()">
      @if (hasOwnIcon()) {
        <i class="icon-menu"></i>
      } @else {
        <app-line-icon name="menu" />
      }
    </button>
  `,
  styles: `
    button {
      display: grid;
      place-items: center;
      width: var(--touch);
      height: var(--touch);
      color: inherit;
      font-size: 26px;
      background: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MenuButtonComponent {
  /**
   * Its CSS is searched for "icon-menu" with no letter, digit, underscore or hyphen before it:
   * ".icon-menu" counts, ".my-icon-menu" doesn't.
   */
  private readonly style = inject(StyleStateService);
  protected readonly sideMenu = inject(SideMenuService);

  /** Whether the brand's own styles draw the icon. */
  protected readonly hasOwnIcon = computed(() =>
    /(^|[^\w-])icon-menu/.test(this.style.getStyleStateInstance().customCss ?? ''),
  );
}
