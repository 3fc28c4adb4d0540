import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { CountryChoiceComponent } from '../../core/app-state/country-choice.component';
import { ModalSwipeToCloseDirective } from '../../core/sheets/modal-swipe-to-close.directive';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { SheetHeaderComponent } from '../../core/ui/sheet-header.component';
import { SheetBase } from '../../core/sheets/sheet-base';

/** The sheet that moves the app to another country's organization. */
@Component({
  selector: 'app-set-country-modal',
  imports: [
    CountryChoiceComponent,
    FooterButtonComponent,
    IonContent,
    ModalSwipeToCloseDirective,
    SheetHeaderComponent,
  ],
  template: `
    <app-sheet-header title="Изменить страну приложения" />
    <ion-content appModalSwipeToClose [viewWillEnterEvent]="viewWillEnterEvent$">
      <div class="page-body">
        <app-country-choice #choice aria-label="Страна приложения" />
      </div>
    </ion-content>
    <app-footer-button
      id="app-set-country-modal__button"
      [disabled]="choice.isEmpty()"
      [busy]="choice.setCountry.running()"
      (action)="choice.setCountry()"
    >
      Выбрать
    </app-footer-button>
  `,
  styleUrl: '../sign-in-sheet.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SetCountryModalComponent extends SheetBase {}
