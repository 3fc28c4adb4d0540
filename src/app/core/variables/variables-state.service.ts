/*
 * Reads and writes the text variables in the NGXS store. There are two ways to read: `getVariable`
 * takes the present value from a signal and falls back step by step down to an empty string, while
 * `getReactiveVariable` streams the stored value with no fallback.
 */
import { inject, Injectable } from '@angular/core';
import { createSelector, Store } from '@ngxs/store';
import type { Observable } from 'rxjs';
import { SetVariables } from './variables.actions';
import type { TextVariables } from '../../backend/types/app-start';
import { VARIABLES_STATE } from './variables.state';

/**
 * The last resort, by key. A key that is absent here as well ends up as an empty string.
 */
const BUILT_IN_TEXTS: Partial<TextVariables> = {
  'order.take-away-not-work.text':
    'Мы с радостью отдадим ваш заказ во время работы кафе! Пожалуйста, укажите другое время самовывоза',
  'order.delivery-not-work.text':
    'Мы с радостью примем ваш заказ во время работы кухни! Пожалуйста, укажите другое время доставки',
  'order.no-delivery.text':
    'По выбранному адресу доставка пока не осуществляется. Пожалуйста, укажите другой адрес доставки или выберите кафе для самовывоза.',
  'reservation.button.text': 'Забронировать',
  'reservation.question-modal.header': 'Записаться',
  'reservation.question-modal.text': 'Подтверждаете?',
  'reservation.post-modal.header': 'Заявка успешно принята!',
  'reservation.post-modal.text': 'В ближайшее время с Вами свяжется наш менеджер',
};

/** Gives the texts that the organization words itself. */
@Injectable({ providedIn: 'root' })
export class VariablesStateService {
  private readonly store = inject(Store);
  /**
   * Being a signal, it lets a `computed` or an effect that calls `getVariable` follow later
   * changes.
   */
  private readonly variables = this.store.selectSignal(VARIABLES_STATE);

  setVariables(variables: TextVariables): void {
    this.store.dispatch(new SetVariables(variables));
  }

  /** The organization's text, else the caller's, else the built-in one. */
  getVariable(key: string, defaultText = ''): string {
    // `||` and not `??`, so that an empty text counts as missing: with 'reservation.button.text'
    // stored as '' and no default given, the result is 'Забронировать'.
    return this.variables()[key] || defaultText || BUILT_IN_TEXTS[key] || '';
  }

  /** The organization's text, now and after every change; nothing stands in for a missing one. */
  getReactiveVariable(key: string): Observable<string | undefined> {
    // An empty stored text is passed on as it stands, unlike in `getVariable`.
    return this.store.select(createSelector([VARIABLES_STATE], (variables) => variables[key]));
  }
}
