/*
 * Offers three ways to pay and opens the sheet with the code for the one chosen. All three end in
 * `showCode`, where they differ in a single flag, `cardPaymentSelected`. The settings for the next
 * sheet come in as inputs and are passed on as they came.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { cardOutline, cashOutline, chevronForward, phoneLandscapeOutline } from 'ionicons/icons';
import { LinkyHtmlExtPipe } from '../../core/pipes/linky-html-ext.pipe';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import type { OrderCodeParams } from '../order-code/order-code-params';
import { SheetBase } from '../../core/sheets/sheet-base';

/** Asks how the buyer is going to pay at the till; the answer opens the code that fits. */
@Component({
  selector: 'app-order-code-type-page',
  imports: [FooterButtonComponent, IonIcon, LinkyHtmlExtPipe, ScrollModalDirective, VarTextPipe],
  templateUrl: './order-code-type.page.html',
  styleUrl: './order-code-type.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderCodeTypePage extends SheetBase {
  private readonly modals = inject(ModalCtrlService);

  /**
   * The inputs take their types from `OrderCodeParams`, so a change there is checked here at
   * compile time. One that the opener leaves out is undefined, and is passed on as undefined.
   */
  readonly commonCodeEnabled = input<OrderCodeParams['commonCodeEnabled']>();
  readonly cardPaymentEnabled = input<OrderCodeParams['cardPaymentEnabled']>();
  readonly cardPaymentSelected = input<OrderCodeParams['cardPaymentSelected']>();
  readonly codeTypeCommon = input<OrderCodeParams['codeTypeCommon']>();
  readonly codeTypePayment = input<OrderCodeParams['codeTypePayment']>();

  /**
   * Each `choose` is an arrow function, so `this` remains the page wherever it is called from.
   */
  protected readonly options = [
    {
      id: 'order-code-type-select-modal-cash',
      icon: cashOutline,
      label: 'order-code-type-select.button.code-common',
      choose: () => this.codeCommon(),
    },
    {
      id: 'order-code-type-select-modal-card-payment',
      icon: phoneLandscapeOutline,
      label: 'order-code-type-select.button.code-card-payment',
      // The one option that asks for a code that pays.
      choose: () => this.codeCardPayment(),
    },
    {
      id: 'order-code-type-select-modal-physical-card-payment',
      icon: cardOutline,
      label: 'order-code-type-select.code-physical-card-payment',
      // The same call as for cash: with a physical card in hand, the code on the phone only has to
      // tell who the buyer is.
      choose: () => this.codeCommon(),
    },
  ];
  protected readonly arrowIcon = chevronForward;

  codeCommon(): Promise<void> {
    return this.showCode(false);
  }

  codeCardPayment(): Promise<void> {
    return this.showCode(true);
  }

  /**
   * Reads the inputs at the moment of the choice. What the opened sheet resolves with is dropped,
   * a rejection reaches the caller, and nothing here dismisses the present sheet.
   */
  private async showCode(cardPaymentSelected: boolean): Promise<void> {
    await this.modals.openModal('OrderCodePage', {
      cardPaymentSelected,
      cardPaymentEnabled: this.cardPaymentEnabled(),
      commonCodeEnabled: this.commonCodeEnabled(),
      codeTypeCommon: this.codeTypeCommon(),
      codeTypePayment: this.codeTypePayment(),
    });
  }
}
