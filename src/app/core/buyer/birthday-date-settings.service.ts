import { Injectable, signal } from '@angular/core';
import { toIsoDay } from '../dates';

const ADULT_AGE = 18;

/** What the picker of the buyer's own birth date offers, and whether he has chosen a date. */
export class BirthdayDateSettings {
  private readonly notSelected = signal(true);

  /** YYYY-MM-DD, like the latest date. */
  minBirthdayDate = '';
  maxBirthdayDate = '';
  /** Set from the picker's cancel until the tap that caused it has been handled. */
  isCanceled?: boolean;

  get birthDateNotSelected(): boolean {
    return this.notSelected();
  }

  set birthDateNotSelected(notSelected: boolean) {
    this.notSelected.set(notSelected);
  }

  setProp(flag: 'isCanceled' | 'birthDateNotSelected'): void {
    this[flag] = true;
  }

  /** Handles a tap on either button of the picker: one chooses a date, a cancel doesn't. */
  setDateValue(picker: { value?: unknown }): void {
    if (!this.isCanceled) {
      picker.value ||= this.maxBirthdayDate;
      this.birthDateNotSelected = false;
    }
    delete this.isCanceled;
  }
}

/** Holds the one record that the registration and the profile share. */
@Injectable({ providedIn: 'root' })
export class BirthdayDateSettingsService {
  readonly birthdayDateSettings = new BirthdayDateSettings();

  /** To be called by a form that begins to use the record. */
  setBirthdayDateSettings(): void {
    Object.assign(this.birthdayDateSettings, {
      minBirthdayDate: '1940-01-01',
      maxBirthdayDate: this.getMaxBirthDate(),
      birthDateNotSelected: true,
    });
  }

  /** The birth date of somebody who comes of age today. */
  getMaxBirthDate(): string {
    const today = new Date();
    const birthDate = new Date(today);
    birthDate.setFullYear(today.getFullYear() - ADULT_AGE);
    // 29 February runs over into March, as no year 18 years back has that day.
    if (birthDate.getMonth() !== today.getMonth()) {
      birthDate.setDate(0);
    }
    return toIsoDay(birthDate);
  }
}
