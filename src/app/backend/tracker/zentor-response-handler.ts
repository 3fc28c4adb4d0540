/*
 * Waits for the tracker's answer, passes its widget actions to the widget service and puts the ids
 * it brings into the state, from which later events take them.
 */
import type { WidgetService } from '../widget.service';
import type { ZentorTrackerState } from './zentor-tracker-state';

export enum ZentorActionType {
  WIDGET = 'widget',
}

export interface ZentorAction {
  action: string;
  params?: { hash?: string; showId?: string };
}

export interface ZentorAnswer {
  visitor_id: string;
  session_key?: string;
  actions: ZentorAction[];
}

/** Remembers who the tracker takes the visitor for, and does what it asks. */
export class ZentorResponseHandler {
  constructor(
    private readonly state: ZentorTrackerState,
    private readonly widgets: WidgetService,
  ) {}

  /**
   * Never rejects: a failed request ends in the console too, so the sender needn't wait for it.
   */
  async handle(answerPromise: Promise<ZentorAnswer | null>): Promise<void> {
    try {
      const answer = await answerPromise;
      // Thrown into the catch below: without a visitor id neither the actions nor the session key
      // of an answer count.
      if (!answer?.visitor_id) {
        throw new Error("Response parameter 'visitor_id' does not exists");
      }
      answer.actions.forEach((action) => this.handleAction(action));
      this.state.setVisitorId(answer.visitor_id);
      // An answer without a session key leaves the earlier one in force.
      if (answer.session_key) {
        this.state.setSessionKey(answer.session_key);
      }
    } catch (error) {
      console.error(error);
    }
  }

  handleAction({ action, params }: ZentorAction): void {
    if (action !== ZentorActionType.WIDGET) {
      console.warn(`Action '${action}' isn't implemented`);
    } else if (params?.hash && params.showId) {
      this.widgets.show(params.hash, params.showId);
    }
  }
}
