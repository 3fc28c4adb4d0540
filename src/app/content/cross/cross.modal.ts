import { ChangeDetectionStrategy, Component, inject, type OnInit, signal } from '@angular/core';
import { DomSanitizer, type SafeResourceUrl } from '@angular/platform-browser';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { trustedFrame } from '../../core/pages/trusted-frame';
import { SheetBase } from '../../core/sheets/sheet-base';

/** The cross-sale page, whose address the backend gives anew for every visit. */
@Component({
  selector: 'cross-modal',
  imports: [IonButton, IonButtons, IonContent, IonHeader, IonTitle, IonToolbar],
  template: `
    <ion-header class="ion-no-border">
      <ion-toolbar>
        <ion-title>{{ title }}</ion-title>
        <ion-buttons slot="end">
          <ion-button (click)="dismiss()">Закрыть</ion-button>
        </ion-buttons>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      @if (url(); as url) {
        <iframe class="frame" [title]="title" [src]="url"></iframe>
      }
    </ion-content>
  `,
  styleUrl: '../../core/pages/frame.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CrossModal extends SheetBase implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly trust = inject(DomSanitizer);

  protected readonly title = inject(VariablesStateService).getVariable('cross.header.title') ?? '';
  protected readonly url = signal<SafeResourceUrl | undefined>(undefined);

  async ngOnInit(): Promise<void> {
    try {
      const { url } = await this.api.getCrossUrl();
      this.url.set(trustedFrame(this.trust, url));
    } catch (error) {
      void this.alerts.error(error);
    }
  }
}
