/*
 * Lists the services as rows and closes with the tapped one, or with null from the first row.
 * BookingForm.selectService stores a string or null and ignores other results, so null clears the
 * choice while undefined keeps it.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { SheetHeaderComponent } from '../../core/ui/sheet-header.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';

/** The sheet in which a guest says what he wants to book; null is nothing in particular. */
@Component({
  selector: 'message-modal',
  imports: [ScrollModalDirective, SheetHeaderComponent, VarTextPipe],
  template: `
    <app-sheet-header [title]="'sale-point-list.header.title' | var_text" />
    <div class="sheet-body" scrollModal>
      <button type="button" class="row" (click)="dismiss(null)">- Не выбран -</button>
      @for (service of signupServiceList(); track $index) {
        <button type="button" class="row" (click)="dismiss(service)">{{ service }}</button>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignupServiceListModal extends SheetBase<string | null> {
  /**
   * With an empty list only the row for no choice is left. Rows are tracked by index, so two equal
   * names don't clash.
   */
  readonly signupServiceList = input<readonly string[]>([]);
}
