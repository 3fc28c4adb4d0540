/*
 * Carries out the actions that a widget's elements ask for, and reports clicks and entries through
 * the widget's `track`. An element calls in with an action; once the widget lets it go on, the
 * action is checked against the mode and, if it needs it, the entries of the present page, and
 * then becomes a page change, a close, a registration or an opened link. The last click is kept so
 * that reports can name it, and earlier buttons gather in a log that goes along with submits.
 * Changed entries switch the sending buttons on or off.
 */
import { later } from '../core/dom';
import { KvrApiService, type WidgetLeadRequest } from '../core/kvr-api.service';
import { safeLink } from '../core/safe-markup';
import type {
  WidgetAction,
  WidgetCancelAction,
  WidgetDataEntry,
  WidgetGamification,
  WidgetHoverAction,
  WidgetTimerEndAction,
} from '../core/widget-props';
import type { EcomEventType } from '../core/widgets-track.service';
import { ButtonElementComponent } from '../elements/button-element.component';
import { CancelElementComponent } from '../elements/cancel-element.component';
import { type KvrButtonProps, KvrButtonElementComponent } from '../elements/kvr-button-element.component';
import { pickOne } from '../elements/random';
import { StarRatingElementComponent } from '../elements/star-rating-element.component';
import { TimerElementComponent } from '../elements/timer-element.component';
import { InputElementComponent } from './input-element.component';
import { fillPlaceholders } from './placeholders';
import type { WidgetElementComponent, WidgetElementHost } from './widget-element.component';
import type { WidgetComponent } from './widget.component';

const PLEASE_WAIT = 'Подождите...';
const REGISTRATION_FAILED = 'Произошла ошибка! Пожалуйста, попробуйте позже.';

/** Nobody minds a page that he can't leave for so long. */
const SOON_MS = 10_000;

/**
 * `abstract new` lets abstract classes such as `InputElementComponent` be passed as well, and
 * `prototype` is where the compiler reads the instance type T from.
 */
type ElementKind<T> = (abstract new (...args: never[]) => unknown) & { prototype: T };

/** These leave a page only when everything on it is filled in. */
const NEED_VALID_PAGE = ['submit', 'submitAndPage', 'gamificationPage', 'randomPage'];

/** Does what buttons, stars, timers and crosses ask, and sends what was entered. */
export class WidgetActions implements WidgetElementHost {
  private readonly kvrApiService = new KvrApiService();
  /** The button or cross that was used last, or the timer that ended last. */
  private extraData?: WidgetDataEntry;
  /** All buttons in the order of their use, but for the present one. */
  private readonly buttonLog: WidgetDataEntry[] = [];
  private isRegistering = false;
  /**
   * Set once a close within `SOON_MS` is scheduled; nothing here sets it back, even when the page
   * changes.
   */
  private closesSoon = false;
  private gamification?: WidgetGamification;

  constructor(private readonly widget: WidgetComponent) {
    this.gamification = widget.options.gamification;
  }

  get mode() {
    return this.widget.options.mode;
  }

  get signal(): AbortSignal {
    return this.widget.signal;
  }

  onDataChange(): void {
    this.setDisabledButton();
  }

  /** Buttons that send wait until their page is valid, and until a registration is answered. */
  setDisabledButton(): void {
    const isDisabled = this.isRegistering || !this.isPageValid();
    for (const button of this.elementsOf(ButtonElementComponent)) {
      if (button.isSubmit()) {
        button.setDisabled(isDisabled);
      }
    }
  }

  /**
   * `clicked` is missing when an action follows from something else, as after a registration; the
   * button noted before then stays the one that is reported.
   */
  onButtonClick(action: WidgetAction, clicked?: WidgetDataEntry): void {
    this.widget.afterAppearance(() => {
      this.extraData = clicked ?? this.extraData;
      this.run(action);
      // Logged only after the action has run: a submit sends the log and `extraData` together, so
      // the click would otherwise be in it twice.
      if (clicked) {
        this.buttonLog.push(clicked);
      }
    });
  }

  onKvrButtonClick(props: KvrButtonProps, clicked: WidgetDataEntry): void {
    this.widget.afterAppearance(() => void this.register(props, clicked));
  }

  private async register(props: KvrButtonProps, clicked: WidgetDataEntry): Promise<void> {
    // A second tap while the answer is pending is dropped, so one registration runs at a time.
    if (this.isRegistering) {
      return;
    }
    this.extraData = clicked;
    this.buttonLog.push(clicked);
    this.setRegistering(true, PLEASE_WAIT);
    const answer = await this.kvrApiService.registerNewUser(this.readLead(props), this.signal);
    // The widget may have ended during the wait; then neither labels nor pages are touched any
    // more.
    if (this.signal.aborted) {
      return;
    }
    // Comes before the follow-up action, so that the sending buttons are no longer held back by
    // the registration.
    this.setRegistering(false, props.title ?? '');
    if (answer.success) {
      const { kvrButtonActionExists, kvrButtonActionRegistered } = props;
      const action = answer.already_registered ? kvrButtonActionExists : kvrButtonActionRegistered;
      // The follow-up takes the same way as a tap, with its checks of page and mode. Without a
      // configured action the widget is closed as by a cancel.
      this.widget.whenReady(() => this.onButtonClick(action ?? { type: 'cancel' }));
    } else {
      alert(REGISTRATION_FAILED);
    }
  }

  onCancelClick({ type, next = '', closeAfter }: WidgetCancelAction, clicked: WidgetDataEntry): void {
    this.widget.whenReady(() => {
      if (this.mode === 'image') {
        return;
      }
      this.extraData = clicked;
      this.reportClick('ecom_popup_button_cancel');
      // A 'page' action whose page doesn't exist falls through to a plain close, so the cross
      // still works.
      if (type === 'page' && this.widget.hasPage(next)) {
        this.changePage(next, closeAfter);
      } else {
        this.widget.close(type === 'next' ? { hash: next } : undefined);
      }
    });
  }

  onTimerEnd(action: WidgetTimerEndAction, timerPageId: string, ended: WidgetDataEntry): void {
    this.widget.whenReady(() => {
      // Checked inside the callback, because the page may have changed while the widget wasn't
      // ready; a timer of a page that was left does nothing.
      if (this.mode === 'image' || this.widget.currentPage.props.id !== timerPageId) {
        return;
      }
      const { type, widgetHash = '', pageId, needTrack } = action;
      this.extraData = ended;
      if (!['next', 'cancel', 'page'].includes(type)) {
        warnOf(type);
        return;
      }
      if (needTrack) {
        this.reportClick('ecom_popup_timer_end');
      }
      if (type === 'page') {
        this.changePage(pageId);
      } else {
        this.widget.close(type === 'next' ? { hash: widgetHash, pageId } : undefined);
      }
    });
  }

  onHoverAction({ type, endpoint, widgetHash = '', pageId }: WidgetHoverAction): void {
    // Unlike clicks, a hover that comes too early is dropped and not kept for later.
    if (!this.widget.isReady()) {
      return;
    }
    if (type === 'page') {
      this.changePage(endpoint);
    } else if (type !== 'next') {
      warnOf(type);
    } else if (this.mode !== 'image') {
      this.reportClick();
      this.widget.close({ hash: widgetHash, pageId });
    }
  }

  /** Buttons may send the data as soon as their page appears. */
  onPageShowed(): void {
    const { currentPage } = this.widget;
    const buttons = this.elementsOf(ButtonElementComponent).filter(
      ({ props }) =>
        props.elementType === 'button' &&
        props.pageId === currentPage.props.id &&
        props.buttonActionShow?.type,
    );
    // A copy, so that buttons which send by themselves go into this report without entering the
    // log of buttons that were used.
    const log = [...this.buttonLog, ...buttons.map((button) => button.getDataProps())];
    for (const { props } of buttons) {
      if (props.buttonActionShow?.type === 'submit') {
        this.reportSubmit(log, this.mode === 'basic' ? this.gamification?.gamification_id : undefined);
      } else {
        warnOf(props.buttonActionShow?.type);
      }
    }
  }

  /** Whether the present page closes soon, or has something that leads away from it as it is. */
  hasWayOut(): boolean {
    const seen = this.widget.currentPage.elements.filter((element) => element.isSeen());
    return this.closesSoon || seen.some((element) => this.leadsAway(element));
  }

  getData(): WidgetDataEntry[] {
    return this.widget.elements.flatMap((element) => element.getData());
  }

  /**
   * Judges without running anything or marking fields. Links don't count, as they leave the widget
   * open, and an action that turns to a page counts only if that page exists.
   */
  private leadsAway(element: WidgetElementComponent): boolean {
    // A rating that is still missing is given by the very tap on its star.
    const canSend = this.inputs.every((input) => input === element || input.getValid());
    return (
      element instanceof CancelElementComponent ||
      actionsOf(element).some(
        ({ type, pageId, pages = [] }) =>
          (canSend || !NEED_VALID_PAGE.includes(type)) &&
          (['submit', 'next', 'cancel'].includes(type) ||
            (['page', 'submitAndPage'].includes(type) && this.widget.hasPage(pageId)) ||
            (type === 'gamificationPage' && this.widget.hasPage(this.gamification?.id)) ||
            (type === 'randomPage' && pages.some((id) => this.widget.hasPage(id)))),
      )
    );
  }

  private run(action: WidgetAction): void {
    const { type, widgetHash = '', pageId, pages, closeAfter } = action;
    const isEmptyChoice = type === 'randomPage' && !pages?.length;
    // The order matters: an empty random choice returns before the fields are checked, so nothing
    // turns red for it. In 'image' mode the check still marks the fields, but nothing is reported,
    // opened or closed.
    if (isEmptyChoice || (NEED_VALID_PAGE.includes(type) && !this.validateData()) || this.mode === 'image') {
      return;
    }
    switch (type) {
      case 'submit':
        this.reportClick();
        this.reportSubmit();
        this.widget.close();
        break;
      case 'submitAndPage':
        this.reportClick();
        this.reportSubmit();
        this.changePage(pageId, closeAfter);
        break;
      case 'gamificationPage':
        this.reportClick();
        this.endGame(closeAfter);
        break;
      case 'link': {
        this.reportClick();
        // Entries are encoded before they go into the link: "a&b" becomes "a%26b" and can't start
        // a parameter of its own. If `safeLink` gives nothing back, no window opens, though the
        // click has been reported.
        const link = safeLink(fillPlaceholders(action.link ?? '', this.getData(), encodeURIComponent));
        if (link) {
          window.open(link, '_blank', 'noopener');
        }
        break;
      }
      case 'next':
        this.reportClick();
        this.widget.close({ hash: widgetHash, pageId });
        break;
      case 'cancel':
        this.reportClick('ecom_popup_button_cancel');
        this.widget.close();
        break;
      case 'page':
        this.reportClick();
        this.changePage(pageId, closeAfter);
        break;
      case 'randomPage':
        this.reportClick();
        this.changePage(pickOne(pages ?? []), closeAfter);
        break;
      default:
        warnOf(type);
    }
  }

  /** Only a pop-up can belong to a game; its first end turns the page. */
  private endGame(closeAfter: WidgetAction['closeAfter']): void {
    if (this.mode !== 'basic') {
      this.widget.close();
      return;
    }
    const { gamification_id: gameId, id: pageId } = this.gamification ?? {};
    this.reportSubmit(this.buttonLog, gameId);
    if (gameId && pageId) {
      // Cleared before the page turns, so that a submit sent when the new page appears no longer
      // carries the game's id. A second end finds no game: it reports without an id and only
      // `closeAfter` still counts.
      this.gamification = undefined;
      this.widget.changePage(pageId);
    }
    this.closeWithDelay(closeAfter);
  }

  private changePage(pageId = '', closeAfter?: number | string): void {
    this.widget.changePage(pageId);
    this.closeWithDelay(closeAfter);
  }

  /**
   * Takes numbers and numeric strings. "5" gives 5000 ms and counts as closing soon, "15" closes
   * too but doesn't count; undefined becomes NaN, which fails the comparison just as 0 does, and
   * nothing is scheduled.
   */
  private closeWithDelay(seconds: number | string | undefined): void {
    const ms = Number(seconds) * 1000;
    if (ms > 0) {
      this.closesSoon ||= ms <= SOON_MS;
      later(ms, this.signal, () => this.widget.close());
    }
  }

  /**
   * `instanceof` also finds subclasses, so asking for `InputElementComponent` gives every kind
   * that is filled in, on all pages and in the widget's order.
   */
  private elementsOf<T extends WidgetElementComponent>(Kind: ElementKind<T>): T[] {
    return this.widget.elements.filter((element): element is T => element instanceof Kind);
  }

  /** The fields of the present page. */
  private get inputs(): InputElementComponent[] {
    const { id } = this.widget.currentPage.props;
    return this.elementsOf(InputElementComponent).filter(({ props }) => props.pageId === id);
  }

  private isPageValid(): boolean {
    return this.inputs.every((input) => input.getValid());
  }

  /** Shows what is missing here; pages that nobody has seen yet shouldn't open in red. */
  private validateData(): boolean {
    const isValid = this.isPageValid();
    if (!isValid) {
      this.inputs.forEach((input) => input.markInputAsTouched());
    }
    return isValid;
  }

  private setRegistering(isRegistering: boolean, label: string): void {
    this.isRegistering = isRegistering;
    this.elementsOf(KvrButtonElementComponent).forEach((button) => button.setLabel(label));
    // Has to follow the change of the flag, which it reads.
    this.setDisabledButton();
  }

  /**
   * Gathers the fields of all pages by name. Where two share a name, the later one wins; kinds
   * without a single field of their own end up under the key undefined, which isn't read. A phone
   * of "+1 (23) 45" is sent as "12345", and with only a first name the trim removes the space left
   * over.
   */
  private readLead({ buyerGroup, registrationChannel }: KvrButtonProps): WidgetLeadRequest {
    const fields = this.elementsOf(InputElementComponent).map((input) => input.getElementInput());
    const form = new Map(fields.map((field) => [field?.name, field?.value]));
    return {
      phone: form.get('phone')?.replace(/\D/g, ''),
      buyer_group_id: buyerGroup?.id,
      sale_point_id: registrationChannel?.id,
      name: `${form.get('firstName') ?? ''} ${form.get('lastName') ?? ''}`.trim(),
      birth_date: form.get('birthDate'),
      organization_id: this.widget.options.props.kvrOrganizationId,
    };
  }

  private reportClick(event: EcomEventType = 'ecom_popup_button_click'): void {
    this.widget.track(event, [this.extraData]);
  }

  /**
   * Sends the entries of all pages, then the buttons used before, then the last click, read at the
   * moment of the call.
   */
  private reportSubmit(log = this.buttonLog, gamificationId?: string): void {
    this.widget.track('ecom_popup_submit', [...this.getData(), ...log, this.extraData], gamificationId);
  }
}

function warnOf(type: string | undefined): void {
  console.warn(`Action of type "${type}" is not implemented`);
}

/** What a tap on the element runs, or its end if that is near. */
function actionsOf(element: WidgetElementComponent): readonly WidgetAction[] {
  // A rating brings a list of its own, while the other kinds give one action or none. A timer
  // counts from ten seconds before its end: with 10 left its action is given, with 11 it isn't.
  if (element instanceof StarRatingElementComponent) {
    return element.actions;
  }
  const action =
    element instanceof ButtonElementComponent
      ? element.props.buttonAction
      : element instanceof TimerElementComponent && element.secondsLeft * 1000 <= SOON_MS
        ? element.props.actionOnEnd
        : undefined;
  return action ? [action] : [];
}
