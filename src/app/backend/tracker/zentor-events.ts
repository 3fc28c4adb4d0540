import type { ZentorCartState, ZentorDispatcher, ZentorOrderStatus, ZentorVisitor } from './zentor-event';
import type { ZentorGoal } from './zentor-goal';

/** What the app tells the tracker. Nobody waits for it. */
export class ZentorEvents {
  private visited!: () => void;
  private readonly firstVisit = new Promise<void>((resolve) => (this.visited = resolve));

  constructor(private readonly dispatcher: ZentorDispatcher) {}

  authorize(visitor: ZentorVisitor): void {
    this.dispatcher.dispatch({ ecom_event_name: 'user.visitor.auth', visitor });
  }

  visit(postfix?: string): void {
    this.dispatcher.dispatch({ ecom_event_name: 'ecom_visit', postfix });
    this.visited();
  }

  /** A page is a goal by itself. The one that the app starts with is drawn before anybody tells of its visit. */
  async page(code: ZentorGoal, payload?: object): Promise<void> {
    await this.firstVisit;
    this.goal(code, payload);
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
