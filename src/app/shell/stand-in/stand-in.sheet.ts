/*
 * Shows a fixed "coming soon" message under the usual sheet header. It takes no inputs and gives
 * no answer of its own, so it can fill in for a sheet whatever its opener passes or expects.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { hourglassOutline } from 'ionicons/icons';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { SheetHeaderComponent } from '../../core/ui/sheet-header.component';

/** Holds the place of a sheet that isn't built yet. */
@Component({
  selector: 'app-stand-in-sheet',
  imports: [EmptyStateComponent, SheetHeaderComponent],
  template: `
    <app-sheet-header />
    <div class="sheet-body">
      <app-empty-state title="Раздел скоро появится" text="Мы уже готовим его для вас." [icon]="icon" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StandInSheet {
  /**
   * A template sees only members of its class, not the file's imports, so the icon has to be held
   * in a field to be bound.
   */
  protected readonly icon = hourglassOutline;
}
