import { inject, InjectionToken } from '@angular/core';
import { AlertService } from '../../core/alert/alert.service';

/** How a guest at a table is asked and told about his order. */
export interface TableDialogs {
  /** Whether he confirms that the kitchen may begin. */
  confirmOrder(): Promise<boolean>;
  orderAccepted(): Promise<unknown>;
  /** Whether he wants to begin anew. */
  clearCart(): Promise<boolean>;
  /** Says that he can't sign out before he has paid. */
  payFirst(): Promise<unknown>;
}

/** Plain dialogs; the shell may hand over better-looking ones. */
export const TABLE_DIALOGS = new InjectionToken<TableDialogs>('TABLE_DIALOGS', {
  providedIn: 'root',
  factory: () => {
    const alerts = inject(AlertService);
    return {
      confirmOrder: () =>
        alerts.confirm({
          message: 'Пожалуйста, подтвердите заказ и мы начнем его готовить!',
          noText: 'Отмена',
          yesText: 'ПОДТВЕРЖДАЮ',
        }),
      clearCart: () =>
        alerts.confirm({
          message: 'Вы хотите очистить корзину?',
          noText: 'Отмена',
          yesText: 'Очистить',
        }),
      payFirst: () =>
        alerts.alert(
          '',
          'Чтобы выйти из стола, пожалуйста, оплатите заказ. Для оплаты воспользуйтесь кнопкой Официант в нижнем меню',
        ),
      orderAccepted: () => alerts.alert('', 'Спасибо, ваш заказ принят в работу!'),
    };
  },
});
