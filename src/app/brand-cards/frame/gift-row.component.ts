import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import { AssetPipe } from './asset.pipe';

/** How many gifts the buyer can take for his points. What stands inside goes after the number. */
@Component({
  selector: 'card-gift-row',
  imports: [AssetPipe, IonIcon],
  template: `
    <img class="icon" alt="подарок" [src]="icon() | asset" />
    <span class="title">{{ title() }}</span>
    <span class="take">{{ action() }}</span>
    <ion-icon aria-hidden="true" [icon]="forwardIcon" />
    <span class="count">{{ count() }}</span>
    <ng-content />
  `,
  styleUrl: './gift-row.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GiftRowComponent {
  /** Path in the asset store. */
  readonly icon = input.required<string>();
  readonly title = input.required<string>();
  readonly action = input.required<string>();
  readonly points = input.required<number>();
  /** Points that one gift costs. */
  readonly price = input.required<number>();

  protected readonly count = computed(() => Math.floor(this.points() / this.price()));
  protected readonly forwardIcon = chevronForward;
}
