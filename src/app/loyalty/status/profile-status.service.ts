import { formatDate } from '@angular/common';
import { Injectable } from '@angular/core';
import type { GroupTransition, GroupTransitions, TransitionLeftover } from '../../backend/types/loyalty';
import { groupWord } from '../../ordering/group-words';
import { transitionsInTurn } from '../../ordering/status-ladder';

/** One status of the ladder. */
export interface StatusGroup {
  /** First word of the group's name: "5%". */
  discount: string;
  short_group_name: string;
  name: string;
  is_current_group: boolean;
  before_current_group: boolean;
  min_condition_to_get_group: string;
}

/** What it takes to get a status, in the order in which the names are looked for. */
const CONDITIONS = [
  { name: 'Сумма оплат за все время', isMoney: true },
  { name: 'Сумма оплат за период (от N-дней от сегодня до M-дней от сегодня)', isMoney: true },
  { name: 'Кол-во покупок за все время', isMoney: false },
  { name: 'Кол-во покупок за период (от N-дней от сегодня до M-дней от сегодня)', isMoney: false },
];

/** Types of conditions that count receipts, which nobody saves up. */
const RECEIPT_CONDITIONS = [2, 5, 7, 10];

const UNKNOWN = ' - ';

/** Works out the buyer's way up the statuses. Each screen that shows it has an instance of its own. */
@Injectable()
export class ProfileStatusService {
  statusData: GroupTransitions = {};
  /** Name of the buyer's group. */
  currentGroup = '';

  /** What is missing to the next status, by when, and whether it is to be saved up. */
  nextGroupLeftover = UNKNOWN;
  daysTillTransitionUp: string | null = null;
  showWordAccumulateUp = false;

  /** The same for keeping the current one. */
  prevGroupLeftover = UNKNOWN;
  daysTillTransitionDown: string | null = null;
  showWordAccumulateDown = false;

  readonly groupsList: StatusGroup[] = [];

  /** Reads what is missing to the next status (`up`), or to keep the current one. */
  getNeighbourGroupLeftover(transitions: readonly TransitionLeftover[], up: boolean): void {
    const leftover = transitions.at(up ? 0 : -1)?.leftover_data?.leftover;
    const date = this.createDateTillTransition(leftover?.days_till_transition_ability ?? 0);
    const { text, isSavedUp } = this.readLeftover(leftover?.data);
    if (up) {
      this.nextGroupLeftover = text;
      this.daysTillTransitionUp = date;
      this.showWordAccumulateUp = isSavedUp;
    } else {
      this.prevGroupLeftover = text;
      this.daysTillTransitionDown = date;
      this.showWordAccumulateDown = isSavedUp;
    }
  }

  /** Builds the ladder of groups from the lowest up; a transition out of turn is passed over. */
  createGroups(): void {
    for (const transition of transitionsInTurn(this.statusData)) {
      if (!this.groupsList.length) {
        this.groupsList.push(this.createGroup(transition.buyer_group_from_name, '0 руб.'));
      }
      this.groupsList.push(
        this.createGroup(transition.buyer_group_to_name, this.getMinConditionGroup(transition)),
      );
    }
    const current = this.groupsList.findIndex((group) => group.is_current_group);
    for (const group of current < 0 ? this.groupsList : this.groupsList.slice(0, current)) {
      group.before_current_group = true;
    }
  }

  getMinConditionGroup({ transition_condition_list }: GroupTransition): string {
    for (const { name, isMoney } of CONDITIONS) {
      const threshold = String(transition_condition_list?.[name]?.[0]?.value_from ?? '');
      if (threshold) {
        return isMoney ? `${this.createCorrectFormatMoney(threshold)} руб.` : `${threshold} покупок(и)`;
      }
    }
    return ' нет ';
  }

  /** 12345.67 → 12 345 */
  createCorrectFormatMoney(amount: string): string {
    const [whole = ''] = amount.split('.');
    if (whole.length < 5) {
      return whole;
    }
    const thousands = whole.slice(0, -3);
    const grouped = whole.length < 7 ? thousands : `${thousands.slice(0, -3)} ${thousands.slice(-3)}`;
    return `${grouped} ${whole.slice(-3)}`;
  }

  createDateTillTransition(days: number): string | null {
    if (!Number(days)) {
      return null;
    }
    const date = new Date();
    date.setDate(date.getDate() + Number(days));
    return formatDate(date, 'dd.MM.yyyy', 'en');
  }

  private createGroup(name = '', condition: string): StatusGroup {
    const [discount = '', ...others] = name.split(' ');
    return {
      discount,
      short_group_name: others.join(' '),
      name,
      is_current_group: name === this.currentGroup,
      before_current_group: false,
      min_condition_to_get_group: condition,
    };
  }

  private readLeftover(data: TransitionLeftover['leftover_data']['leftover']['data'] | null): {
    text: string;
    isSavedUp: boolean;
  } {
    if (!data) {
      return { text: '0 руб.', isSavedUp: true };
    }
    const condition = Math.min(...Object.keys(data).map(Number));
    const missing = data[condition]?.leftovers?.[0]?.leftover;
    if (!missing) {
      return { text: UNKNOWN, isSavedUp: false };
    }
    const amount = this.createCorrectFormatMoney(String(Math.ceil(Number(missing))));
    return {
      text: `${amount} ${groupWord(condition)}`,
      isSavedUp: !RECEIPT_CONDITIONS.includes(condition),
    };
  }
}
