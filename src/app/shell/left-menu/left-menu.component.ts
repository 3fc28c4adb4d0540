import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRippleEffect } from '@ionic/angular/ion-ripple-effect';
import { MenuController } from '@ionic/angular/menu-controller';
import { takeWhile } from 'rxjs';
import type { MenuItem } from '../../backend/types/menu';
import { AppMetricaIdDirective } from '../../core/analytics/app-metrica-id.directive';
import { ImageService } from '../../core/image.service';
import { StyleStateService } from '../../core/style/style-state.service';
import { NavigationActionService } from '../../navigation/navigation-action.service';
import { NavigationStateService } from '../../navigation/navigation-state.service';
import { PlatformService } from '../../platform/platform.service';

/** iOS drops a page change that starts while the menu is still settling. */
const IOS_PAUSE_MS = 300;
/** Until the next try to close. */
const REFUSED_PAUSE_MS = 50;

/** The side menu: the brand's logo and the ways that the backend offers. */
@Component({
  selector: 'app-left-menu',
  imports: [AppMetricaIdDirective, IonContent, IonRippleEffect],
  templateUrl: './left-menu.component.html',
  styleUrl: './left-menu.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeftMenuComponent {
  private readonly images = inject(ImageService);
  private readonly menu = inject(MenuController);
  private readonly actions = inject(NavigationActionService);
  private readonly platform = inject(PlatformService);
  private readonly style = inject(StyleStateService);

  protected readonly items = inject(NavigationStateService).leftMenu;
  protected readonly sideMenuShowDevelopedBy = signal(false);
  protected readonly sideMenuShowDivider = signal(false);

  private readonly sideMenuLogoImage = signal('');
  protected readonly logoImageUrl = computed(() =>
    this.images.resizeContain({
      width: 150,
      height: 150,
      url: this.sideMenuLogoImage(),
      coefficient: 2,
    }),
  );

  constructor() {
    this.getSideMenuData();
  }

  protected async onClick({ action, action_param, title }: MenuItem): Promise<void> {
    await this.close();
    if (this.platform.isIos) {
      await new Promise((resolve) => setTimeout(resolve, IOS_PAUSE_MS));
    }
    this.actions.doAction({ action, action_param, title });
  }

  /** A menu that is still sliding in refuses to close, so a quick tap waits for it. */
  private async close(): Promise<void> {
    const menu = await this.menu.get('left');
    while (menu?.classList.contains('show-menu') && !(await menu.close())) {
      await new Promise((resolve) => setTimeout(resolve, REFUSED_PAUSE_MS));
    }
  }

  /** Follows the style until it names a logo; from then on the menu keeps its looks. */
  private getSideMenuData(): void {
    this.style
      .getStyleState()
      .pipe(takeWhile(({ sideMenuLogoImage }) => sideMenuLogoImage === '', true))
      .subscribe((style) => {
        this.sideMenuLogoImage.set(style.sideMenuLogoImage);
        this.sideMenuShowDevelopedBy.set(style.sideMenuShowDevelopedBy);
        this.sideMenuShowDivider.set(style.sideMenuShowDivider);
      });
  }
}
