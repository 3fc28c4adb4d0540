import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map, merge } from 'rxjs';
import type { MenuItem } from '../../backend/types/menu';
import { AppMetricaIdDirective } from '../../core/analytics/app-metrica-id.directive';
import { fitSize } from '../../core/fit-size';
import { injectLater } from '../../core/inject-later';
import { NavService } from '../../core/nav/nav.service';
import { StyleStateService } from '../../core/style/style-state.service';
import { KeyboardDevice } from '../../platform/keyboard-device';
import { PlatformService } from '../../platform/platform.service';
import { NavigationStateService } from '../navigation-state.service';

/** How far the oversized picture stands out of the bar, and how high the bar itself is. */
const ABOVE_BAR = 22;
const BAR_HEIGHT = { ios: 50, other: 56 };

/** The tab bar at the foot of a page; one of its buttons may be a picture that stands out of it. */
@Component({
  selector: 'app-bottom-menu',
  imports: [AppMetricaIdDirective],
  templateUrl: './bottom-menu.component.html',
  styleUrl: './bottom-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BottomMenuComponent {
  private readonly actions = injectLater(() =>
    import('../navigation-action.service').then((m) => m.NavigationActionService),
  );
  private readonly nav = inject(NavService);
  private readonly style = inject(StyleStateService);
  private readonly platform = inject(PlatformService);
  private readonly keyboard = inject(KeyboardDevice);

  /** Action code of the page that shows the menu, or all that lead there; its tab is marked. */
  readonly action = input<string | readonly string[]>();

  protected readonly menuItems = inject(NavigationStateService).bottomMenu;
  protected readonly unusualItem = computed(() =>
    this.menuItems()
      .filter((item) => item.is_unusual_icon && item.unusual_img)
      .at(-1),
  );
  /** With the border; a picture of unknown size fills the room there is. */
  protected readonly unusualItemSize = computed(() => {
    const { unusual_img_width, unusual_img_height, unusual_border_width } = this.unusualItem() ?? {};
    const barHeight = this.platform.isIos ? BAR_HEIGHT.ios : BAR_HEIGHT.other;
    const max = ABOVE_BAR + barHeight + 2 * (unusual_border_width ?? 0);
    return fitSize({ width: unusual_img_width || max, height: unusual_img_height || max }, max);
  });
  /** Middle of the tab under the picture, in percent of the bar's width. */
  protected readonly unusualItemPosition = computed(() => {
    const items = this.menuItems();
    return ((items.indexOf(this.unusualItem()!) + 0.5) / items.length) * 100;
  });

  // The picture would stand on the keyboard; it returns once the keyboard is fully down.
  protected readonly isKeyboardHidden = toSignal(
    merge(this.keyboard.willShow.pipe(map(() => false)), this.keyboard.didHide.pipe(map(() => true))),
    { initialValue: true },
  );

  protected readonly layout = computed(() => {
    const type = this.style.getBottomMenu().icon_type;
    return type === 'left' ? 'icon-end' : type === 'only' ? 'label-hide' : 'icon-top';
  });

  protected async clickItem(item: MenuItem): Promise<void> {
    const { action, action_param, title } = item;
    if (action === 'content_item') {
      await this.nav.openModal('ContentShowModal', { itemId: action_param });
    } else {
      (await this.actions()).doAction({ action, action_param, title });
    }
  }

  protected isSelected(item: MenuItem): boolean {
    return !item.is_unusual_icon && [this.action()].flat().includes(item.action);
  }

  /** Whether the brand's own styles place the picture. */
  protected readonly unusualIconCustomStyleHasBottom = computed(() =>
    /unusual-icon[^}]*bottom/.test(this.style.getStyleStateInstance().customCss),
  );
}
