/*
 * Draws the fallback loyalty card on top of CardBlockBase, with its markup in a separate HTML file
 * and its texts in landData. StyleStateService feeds the host bindings, which set an opacity
 * variable and clear the outer margins. Encapsulation is off, so the rules of its stylesheet apply
 * to the whole page.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, ViewEncapsulation } from '@angular/core';
import { StyleStateService } from '../../core/style/style-state.service';
import { PhonePipe } from '../../core/phones/phone.pipe';
import { CardBlockBase } from '../frame/card-block-base';

/** The loyalty card of every build whose brand has no card of its own. */
@Component({
  selector: 'block-card-default',
  imports: [AsyncPipe, PhonePipe],
  templateUrl: './default-card-block.component.html',
  styleUrl: './default-card-block.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    '[style.--card-opacity]': 'style.getMainMenuButtonsOpacity() || 1',
    // The place around the card has a margin of the brand's.
    '[style.margin-block]': 'style.getBlockBalanceVerticalMargin() ? 0 : null',
    '[style.margin-inline]': 'style.getBlockBalanceHorizontalMargin() ? 0 : null',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCardBlockComponent extends CardBlockBase {
  /**
   * The host bindings read it: an opacity of 0.8 stays 0.8, while 0 or a missing value becomes 1.
   * A truthy margin getter sets that margin to 0; otherwise null removes the inline style.
   */
  protected readonly style = inject(StyleStateService);

  protected readonly landData = {
    notRegisteredTitle: 'Для использования всех возможностей приложения Вам необходимо зарегистрироваться',
    login: 'Войти',
    balance: 'Баланс:',
    cardBalance: 'Баланс по карте:',
    accumulatedBalance: 'Накоплено:',
    promotion: 'Акции:',
    gift: 'Подарки:',
    showCode: 'Показать код',
    paymentCodeCashier: 'Код для оплаты на кассе',
    paymentCard: 'Оплатить картой',
  };
}
