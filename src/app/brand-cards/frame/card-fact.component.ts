import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { AssetPipe } from './asset.pipe';

/** A value over its name, with an arrow that promises more behind it. */
@Component({
  selector: 'card-fact',
  imports: [AssetPipe],
  template: `
    <span class="value two-lines" [class.long]="isLong()">{{ value() }}</span>
    <span class="title">{{ title() }}<img alt="" [src]="arrow() | asset" /></span>
  `,
  styleUrl: './card-fact.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardFactComponent {
  readonly value = input.required<string | number>();
  readonly title = input.required<string>();
  /** Path in the asset store. */
  readonly arrow = input.required<string>();

  protected readonly isLong = computed(() => String(this.value()).length > 14);
}
