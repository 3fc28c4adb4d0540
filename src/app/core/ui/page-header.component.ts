import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { IonBackButton, IonButtons, IonHeader, IonMenuButton, IonTitle, IonToolbar } from '@ionic/angular';
import { chevronBack } from 'ionicons/icons';

/** The bar on top of a page: its title, the way back or the side menu, and the page's own buttons. */
@Component({
  selector: 'app-page-header',
  imports: [IonBackButton, IonButtons, IonHeader, IonMenuButton, IonTitle, IonToolbar],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          @if (back()) {
            <ion-back-button text="" defaultHref="/main" aria-label="Назад" [icon]="backIcon" />
          } @else {
            <ion-menu-button aria-label="Меню" />
          }
        </ion-buttons>
        <ion-title>{{ title() }}</ion-title>
        <ion-buttons slot="end"><ng-content /></ion-buttons>
      </ion-toolbar>
    </ion-header>
  `,
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageHeaderComponent {
  readonly title = input('');
  /** Offers the way back in place of the side menu. */
  readonly back = input(false, { transform: booleanAttribute });

  protected readonly backIcon = chevronBack;
}
