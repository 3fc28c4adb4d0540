import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { IonBackButton } from '@ionic/angular/ion-back-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonHeader } from '@ionic/angular/ion-header';
import { MenuButtonComponent } from '../menu-button/menu-button.component';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { chevronBack } from 'ionicons/icons';
import { MessagesButtonComponent } from '../messages-button/messages-button.component';

/** The bar on top of a page: its title, the way back or the side menu, the page's own buttons and the messages. */
@Component({
  selector: 'app-page-header',
  imports: [
    IonBackButton,
    IonButtons,
    IonHeader,
    MenuButtonComponent,
    IonTitle,
    IonToolbar,
    MessagesButtonComponent,
  ],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          @if (back()) {
            <ion-back-button text="" defaultHref="/main" aria-label="Назад" [icon]="backIcon" />
          } @else {
            <app-menu-button />
          }
        </ion-buttons>
        <ion-title [attr.data-location]="location()" [attr.data-text]="location() && location() + '-header'">
          {{ title() }}
          @if (note()) {
            <span class="t-caption muted note">{{ note() }}</span>
          }
        </ion-title>
        <ion-buttons slot="end">
          <ng-content />
          @if (messages()) {
            <app-messages-button />
          }
        </ion-buttons>
      </ion-toolbar>
      <ng-content select="[below]" />
    </ion-header>
  `,
  styles: `
    .note {
      display: block;
    }
  `,
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageHeaderComponent {
  readonly title = input('');
  /** A small line under the title. */
  readonly note = input('');
  /** Offers the way back in place of the side menu. */
  readonly back = input(false, { transform: booleanAttribute });

  readonly messages = input(true);
  /** Names the page's title for outside tools. */
  readonly location = input<string>();

  protected readonly backIcon = chevronBack;
}
