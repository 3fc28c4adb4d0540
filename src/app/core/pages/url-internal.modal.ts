/*
 * Shows one address in a sheet, under a title bar whose back button calls dismiss. Two values
 * computed from the url input choose the content: a PDF goes to the app's own viewer, another
 * address that trustedFrame accepts goes to an iframe, and for a refused one the content stays
 * empty.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { chevronBackOutline } from 'ionicons/icons';
import { PdfViewerComponent } from './pdf-viewer.component';
import { trustedFrame } from './trusted-frame';
import { SheetBase } from '../sheets/sheet-base';

/** A web page or a PDF document inside the app. */
@Component({
  selector: 'url-internal',
  imports: [IonButton, IonButtons, IonContent, IonHeader, IonIcon, IonTitle, IonToolbar, PdfViewerComponent],
  template: `
    <ion-header>
      <ion-toolbar>
        <ion-buttons slot="start">
          <ion-button aria-label="Назад" (click)="dismiss()">
            <ion-icon slot="icon-only" aria-hidden="true" [icon]="backIcon" />
          </ion-button>
        </ion-buttons>
        <ion-title>{{ title() }}</ion-title>
      </ion-toolbar>
    </ion-header>
    <ion-content>
      @if (isPDF()) {
        @defer {
          <app-pdf-viewer class="pdf-viewer" [url]="url()" />
        }
      } @else if (urlLink(); as urlLink) {
        <iframe class="frame iframe" [title]="title()" [src]="urlLink"></iframe>
      }
    </ion-content>
  `,
  styleUrl: './frame.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UrlInternalModal extends SheetBase {
  private readonly trust = inject(DomSanitizer);

  readonly title = input('');
  readonly url = input('');
  protected readonly backIcon = chevronBackOutline;
  /**
   * Looks at the end of the whole address, in capitals or not: /menu.PDF counts as a PDF, while
   * /menu.pdf?v=2 goes to the iframe.
   */
  protected readonly isPDF = computed(() => /\.pdf$/i.test(this.url()));
  /**
   * Angular refuses a plain string as the src of an iframe, so the template needs the value that
   * trustedFrame marks; undefined leaves the iframe out.
   */
  protected readonly urlLink = computed(() => trustedFrame(this.trust, this.url()));
}
