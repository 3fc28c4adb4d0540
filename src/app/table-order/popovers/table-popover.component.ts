import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { PopoverCtrlService } from '../../core/sheets/popover-ctrl.service';

/** What the pop-ups at a table have in common: a sign, a text, and buttons that close them with yes or no. */
@Component({
  selector: 'app-table-popover',
  imports: [IonButton],
  template: `
    <span class="picture"><i aria-hidden="true" [class]="icon()"></i></span>
    @if (heading()) {
      <b class="reg-desk-title">{{ heading() }}</b>
    }
    <p class="reg-desk-text"><ng-content /></p>
    @if (decline() && !stacked()) {
      <div class="buttons">
        <ion-button class="buttons__decline" fill="outline" (click)="closePopover(false)">
          {{ decline() }}
        </ion-button>
        <ion-button class="buttons__accept" (click)="closePopover(true)">{{ accept() }}</ion-button>
      </div>
    } @else {
      <ion-button class="reg-desk-submit-btn" (click)="closePopover(true)">{{ accept() }}</ion-button>
      @if (decline()) {
        <ion-button class="reg-desk-submit-cancel-btn" fill="outline" (click)="closePopover(false)">
          {{ decline() }}
        </ion-button>
      }
    }
  `,
  styleUrl: './table-popover.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TablePopoverComponent {
  private readonly popovers = inject(PopoverCtrlService);

  /** Class of the sign. */
  readonly icon = input.required<string>();
  readonly heading = input('');
  /** The text of the button that says yes; without a `decline`, of the only one. */
  readonly accept = input('ОК');
  readonly decline = input('');
  /** Whether the buttons stand one above the other. */
  readonly stacked = input(false, { transform: booleanAttribute });

  protected closePopover(answer: boolean): void {
    void this.popovers.closePopover(answer);
  }
}
