import type { BonusTransaction } from '../../backend/types/loyalty';
import { writtenDay } from '../../core/dates';

export interface BonusRow {
  /** With its sign. */
  amount: string;
  writeOffBonus: boolean;
  date: string;
  /** Day on which the bonuses burn, if they do. */
  burnsAt: string;
}

export function prepareBonusList(list: readonly BonusTransaction[]): BonusRow[] {
  return list.map(({ transactions_sum: sum, datetime_local, expire_at }) => {
    const writeOffBonus = sum.startsWith('-');
    return {
      amount: writeOffBonus ? sum : `+ ${sum}`,
      writeOffBonus,
      date: convertToCorrectDate(datetime_local),
      burnsAt: expire_at ? convertToCorrectDate(expire_at) : '',
    };
  });
}

/** The day as the backend wrote it, whatever the phone's time zone: 05.03.2024 */
function convertToCorrectDate(text: string): string {
  return writtenDay(text)?.split('-').reverse().join('.') ?? '';
}
