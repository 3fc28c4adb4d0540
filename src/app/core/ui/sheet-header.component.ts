/*
 * Draws the top of a sheet and closes that sheet without being told which one it is: it searches
 * upwards from its own element for the modal around it.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { close } from 'ionicons/icons';

/** The top of a sheet: its title, a button that closes it, and the sheet's own buttons between. */
@Component({
  selector: 'app-sheet-header',
  imports: [IonIcon],
  template: `
    <h2 class="title">{{ title() }}</h2>
    <ng-content />
    <button class="close" type="button" aria-label="Закрыть" (click)="closeSheet()">
      <ion-icon aria-hidden="true" [icon]="closeIcon" />
    </button>
  `,
  styleUrl: './sheet-header.component.scss',
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SheetHeaderComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  /**
   * The host binding removes the attribute of the same name, which browsers would show as a
   * tooltip.
   */
  readonly title = input('');

  protected readonly closeIcon = close;

  protected closeSheet(): void {
    // Outside an `ion-modal` nothing is found and the click does nothing.
    void this.host.nativeElement.closest('ion-modal')?.dismiss();
  }
}
