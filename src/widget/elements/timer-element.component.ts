/*
 * Counts down in days, hours, minutes and seconds and tells the widget when the time is up.
 * getTargetTimestamp turns the given timestamp into a moment, start keeps that moment and sets an
 * interval, and each tick works out the rest from the clock, so late ticks add no error. A fixed
 * moment starts with the content, a while only when the page is shown.
 */
import { WidgetElementComponent } from '../components/widget-element.component';
import { make, px } from '../core/dom';
import type { WidgetElementProps, WidgetTimerEndAction, WidgetTimerTimestamp } from '../core/widget-props';

interface TimerProps extends WidgetElementProps {
  timestamp?: WidgetTimerTimestamp;
  actionOnEnd?: WidgetTimerEndAction;
}

/** Seconds in each unit, and its words for one, for two and for five. */
const UNITS = [
  { seconds: 86_400, words: ['день', 'дня', 'дней'] },
  { seconds: 3600, words: ['час', 'часа', 'часов'] },
  { seconds: 60, words: ['минута', 'минуты', 'минут'] },
  { seconds: 1, words: ['секунда', 'секунды', 'секунд'] },
] as const;

/** Counts down to a moment, or for a while from the first showing of its page. */
export class TimerElementComponent extends WidgetElementComponent<TimerProps> {
  private readonly units = UNITS.map(({ words }) => ({
    number: make('span', 'timer__number', '0'),
    word: make('span', 'timer__word', words[2]),
  }));
  /**
   * Set by the first start and then kept, so coming back to the page doesn't begin a while anew.
   */
  private target?: number;
  private ticker?: ReturnType<typeof setInterval>;

  protected createElementContent(): HTMLElement {
    // Only a check: the result is dropped, as a while would otherwise run before its page is seen.
    if (getTargetTimestamp(this.timestamp) === undefined) {
      throw new Error('Nobody knows when it ends');
    }
    const boxes = this.units.map(({ number, word }) => {
      const box = make('div', 'timer__unit', number, word);
      this.setBorder(box);
      box.style.backgroundColor = this.props.backgroundColor;
      box.style.borderRadius = this.element.style.borderRadius;
      return box;
    });
    this.page.widget.signal.addEventListener('abort', () => clearInterval(this.ticker));
    if (this.timestamp?.type === 'inTime') {
      this.start();
    }
    return make('div', 'timer', ...boxes);
  }

  protected override setElementStyles(): void {
    super.setElementStyles();
    this.setTextStyles();
    // The boxes carry the background, so it is cleared on the element behind them.
    Object.assign(this.element.style, { backgroundColor: '', fontSize: px(this.props.fontSize) });
  }

  /** A countdown that has ended ends once more when its page is shown again. */
  override togglePage(visible: boolean): void {
    if (visible) {
      this.start();
    }
  }

  get secondsLeft(): number {
    return Math.max(0, Math.round(((this.target ?? 0) - Date.now()) / 1000));
  }

  /** Of several countdowns on a page only the last one leads on. */
  private get isLast(): boolean {
    return this.page.elements.filter((element) => element instanceof TimerElementComponent).at(-1) === this;
  }

  private get timestamp(): WidgetTimerTimestamp | undefined {
    // What the page has for this id goes before the element's own timestamp.
    return this.page.getCustomProps(this.props.id)?.timestamp ?? this.props.timestamp;
  }

  private start(): void {
    this.target ??= getTargetTimestamp(this.timestamp);
    this.show(this.secondsLeft);
    // Does nothing while an interval runs. After an end there is none, so a new one starts and
    // ends at its first tick.
    this.ticker ??= setInterval(() => this.tick(), 1000);
  }

  private tick(): void {
    this.show(this.secondsLeft);
    // Asks the clock, not secondsLeft, which rounds the last 400 ms down to 0 too early.
    if ((this.target ?? 0) <= Date.now()) {
      clearInterval(this.ticker);
      this.ticker = undefined;
      if (!this.isLast) {
        return;
      }
      const { actionOnEnd, pageId, label } = this.props;
      const ended = { id: this.inputId, type: 'timer', value: label };
      this.page.widget.onTimerEnd(actionOnEnd ?? { type: '' }, pageId, ended);
    }
  }

  private show(seconds: number): void {
    let rest = seconds;
    UNITS.forEach((unit, index) => {
      // Of 90061 seconds 1 day leaves 3661, 1 hour leaves 61, and 1 minute leaves 1 second. This
      // needs the units in order from large to small.
      const count = Math.floor(rest / unit.seconds);
      rest -= count * unit.seconds;
      const { number, word } = this.units[index]!;
      number.textContent = String(count);
      word.textContent = wordFor(count, unit.words);
    });
  }
}

const DAY_MS = 24 * 60 * 60 * 1000;

/** When the countdown ends that begins now; none if that can't be read. */
export function getTargetTimestamp(timestamp: WidgetTimerTimestamp | undefined): number | undefined {
  const value = String(timestamp?.value ?? '').trim();
  // 01:30 is hours and minutes, so 5400 seconds; the third part may be missing.
  const length = timestamp?.type === 'forAWhile' && /^(\d{1,2}):(\d\d)(?::(\d\d))?$/.exec(value);
  if (length) {
    const [, hours, minutes, seconds = 0] = length;
    return inAWhile(Number(hours), Number(minutes), Number(seconds));
  }
  // Bare digits are milliseconds. In other text the space becomes a T, the ISO form that is read
  // as local time when it names no zone.
  const date = new Date(/^-?\d+$/.test(value) ? Number(value) : value.replace(' ', 'T'));
  // What databases write for no date at all is one as well. East of London 1970 begins before 0.
  if (!date.getTime() || date.getTime() < -DAY_MS) {
    return undefined;
  }
  switch (timestamp?.type) {
    case 'inTime':
      return date.getTime();
    case 'forAWhile':
      // Only the local time of day counts, so a date at 00:10:00 means ten minutes.
      return inAWhile(date.getHours(), date.getMinutes(), date.getSeconds());
  }
  return undefined;
}

function inAWhile(hours: number, minutes: number, seconds: number): number {
  return Date.now() + ((hours * 60 + minutes) * 60 + seconds) * 1000;
}

function wordFor(count: number, [one, few, many]: readonly [string, string, string]): string {
  // The last digit decides, except from 11 to 14: 21 takes the first word, 22 the second, 12 and
  // 25 the third.
  const last = count % 10;
  if (last >= 2 && last <= 4 && !(count >= 12 && count <= 14)) {
    return few;
  }
  return last === 1 && count !== 11 ? one : many;
}
