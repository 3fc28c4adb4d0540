import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonMenuButton } from '@ionic/angular/ion-menu-button';
import { hourglassOutline } from 'ionicons/icons';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';

/** Holds the place of a section that isn't open yet, so that no menu entry ends nowhere. */
@Component({
  selector: 'app-stand-in',
  imports: [BottomMenuComponent, EmptyStateComponent, IonContent, IonMenuButton, PageHeaderComponent],
  template: `
    <app-page-header back [title]="title()">
      <ion-menu-button aria-label="Меню" />
    </app-page-header>
    <ion-content>
      <main>
        <app-empty-state title="Раздел скоро появится" text="Мы уже готовим его для вас." [icon]="icon" />
      </main>
    </ion-content>
    <app-bottom-menu [action]="action()" />
  `,
  styles: `
    main {
      display: grid;
      min-height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StandInPage {
  /** The section's name, from the route. */
  readonly title = input('');
  /** Action code of the section's menu entry. */
  readonly action = input<string>();

  protected readonly icon = hourglassOutline;
}
