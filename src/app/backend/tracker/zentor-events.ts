import type { ZentorCartState, ZentorDispatcher, ZentorOrderStatus, ZentorVisitor } from './zentor-event';
import type { ZentorGoal } from './zentor-goal';

/** What the app tells the tracker. Nobody waits for it. */
export class ZentorEvents {
  constructor(private readonly dispatcher: ZentorDispatcher) {}

  authorize(visitor: ZentorVisitor): void {
    this.dispatcher.dispatch({ ecom_event_name: 'user.visitor.auth', visitor });
  }

  visit(postfix?: string): void {
    this.dispatcher.dispatch({ ecom_event_name: 'ecom_visit', postfix });
  }

  goal(code: ZentorGoal, payload: object = {}): void {
    this.dispatcher.dispatch({ ecom_event_name: 'goal', payload: { code, payload } });
  }

  cartState(payload: ZentorCartState): void {
    this.dispatcher.dispatch({ ecom_event_name: 'cart.state', payload });
  }

  orderStatus(payload: ZentorOrderStatus): void {
    this.dispatcher.dispatch({ ecom_event_name: 'order.status', payload });
  }
}
