/*
 * Draws one tile as a single button and reports a tap through `opened`. It keeps no state: the
 * parent supplies the texts and may project more content below them.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';

/** A tile of the profile: a sign, a value and what it means. */
@Component({
  selector: 'app-profile-card',
  imports: [IonIcon],
  template: `
    <button type="button" class="card" (click)="opened.emit()">
      <span class="top">
        <i aria-hidden="true" [class]="icon()"></i>
        @if (hasArrow()) {
          <ion-icon aria-hidden="true" [icon]="arrowIcon" />
        }
      </span>
      @if (value() !== undefined) {
        <b class="value">{{ value() }}</b>
        <span class="title">{{ title() }}</span>
      } @else {
        <b class="lone-title">{{ title() }}</b>
      }
      <ng-content />
    </button>
  `,
  styleUrl: './profile-card.component.scss',
  host: { '[attr.title]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileCardComponent {
  readonly icon = input.required<string>();
  /**
   * A `title` written as a plain attribute would also stay on the host element and show as a
   * browser tooltip, so the host binding removes it.
   */
  readonly title = input.required<string>();
  /**
   * Only undefined leaves the title standing alone; 0 or an empty text still counts as a value.
   */
  readonly value = input<string | number>();
  readonly hasArrow = input(false, { transform: booleanAttribute });
  readonly opened = output<void>();

  protected readonly arrowIcon = chevronForward;
}
