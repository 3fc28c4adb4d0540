import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { LinkyHtmlExtPipe } from '../core/pipes/linky-html-ext.pipe';
import { ModalSwipeToCloseDirective } from '../core/sheets/modal-swipe-to-close.directive';
import { FooterButtonComponent } from '../core/ui/footer-button.component';
import { SheetHeaderComponent } from '../core/ui/sheet-header.component';
import { VarTextReactivePipe } from '../core/variables/var-text-reactive.pipe';
import { SheetBase } from '../core/sheets/sheet-base';

/** The public offer that a buyer accepts by signing in. */
@Component({
  selector: 'app-agreement-page',
  imports: [
    AsyncPipe,
    FooterButtonComponent,
    IonContent,
    LinkyHtmlExtPipe,
    ModalSwipeToCloseDirective,
    SheetHeaderComponent,
    VarTextReactivePipe,
  ],
  template: `
    <app-sheet-header [title]="('agreement.header.title' | var_text_reactive | async) ?? ''" />
    <ion-content appModalSwipeToClose [viewWillEnterEvent]="viewWillEnterEvent$">
      <div
        class="page-body"
        [innerHTML]="'agreement.content' | var_text_reactive | async | linkyHtmlExt"
      ></div>
    </ion-content>
    <app-footer-button (action)="dismiss()">Закрыть</app-footer-button>
  `,
  styleUrl: './sign-in-sheet.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementPage extends SheetBase {}
