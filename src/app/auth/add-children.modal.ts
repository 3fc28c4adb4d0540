/*
 * Collects a name, a gender and a birthday in signals that one computed check combines, so the
 * sheet knows when a child is complete. Typed names pass through ValidateService before they are
 * stored. Saving builds a ChildInfo from the current values and hands it to dismiss, which passes
 * it to whoever opened the sheet.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { IonInput } from '@ionic/angular/ion-input';
import type { Gender } from '../backend/types/buyer';
import { DateFieldComponent } from '../core/buyer/date-field.component';
import { GenderFieldComponent, type GenderOption } from '../core/buyer/gender-field.component';
import { toIsoDay } from '../core/dates';
import type { ChildInfo } from '../core/buyer/profile-common.service';
import { ScrollModalDirective } from '../core/sheets/scroll-modal.directive';
import { FooterButtonComponent } from '../core/ui/footer-button.component';
import { SheetHeaderComponent } from '../core/ui/sheet-header.component';
import { ValidateService } from '../core/phones/validate.service';
import { SheetBase } from '../core/sheets/sheet-base';

const GENDERS: GenderOption[] = [
  { value: 'male', label: 'Мальчик', action: 'male-child' },
  { value: 'female', label: 'Девочка', action: 'female-child' },
];

/** Asks for one child's name, gender and birthday, and closes with them. */
@Component({
  selector: 'app-add-children-modal',
  imports: [
    DateFieldComponent,
    FooterButtonComponent,
    GenderFieldComponent,
    IonInput,
    ScrollModalDirective,
    SheetHeaderComponent,
  ],
  templateUrl: './add-children.modal.html',
  styleUrl: './sign-in-sheet.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddChildrenModalComponent extends SheetBase<ChildInfo> {
  private readonly validate = inject(ValidateService);

  protected readonly genders = GENDERS;
  protected readonly name = signal('');
  /**
   * Stays null until a choice is made, which keeps isValidateInfo false and makes saveChild do
   * nothing.
   */
  protected readonly gender = signal<Gender | null>(null);
  protected readonly birthDate = signal(new Date().toISOString().slice(0, 10));
  protected readonly maxDate = toIsoDay(new Date());
  /**
   * An empty string counts as missing, so a name whose characters were all filtered out blocks the
   * child just as an untouched field does.
   */
  protected readonly isValidateInfo = computed(() => !!(this.name() && this.birthDate() && this.gender()));

  protected async filterInputOnlyLetters({ target }: Event): Promise<void> {
    const input = target as HTMLIonInputElement;
    // The field's value may be null or undefined, hence the empty string. The signal takes the
    // filter's result, not the raw text.
    this.name.set(await this.validate.filterInputOnlyLetters(String(input.value ?? ''), input));
  }

  protected async saveChild(): Promise<void> {
    const gender = this.gender();
    // The gender is read once into a constant so that the check also narrows its type: ChildInfo
    // gets a gender that cannot be null.
    if (gender) {
      const child: ChildInfo = { name: this.name(), birthDate: this.birthDate(), gender };
      await this.dismiss(child);
    }
  }
}
