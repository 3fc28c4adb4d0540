import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { AssetPipe } from './asset.pipe';

/** A small title, and under it a value behind an icon. */
@Component({
  selector: 'card-tile',
  imports: [AssetPipe],
  template: `
    <span class="title">{{ title() }}</span>
    <span class="value"
      ><img alt="" [src]="icon() | asset" /><span class="one-line">{{ value() }}</span></span
    >
  `,
  styleUrl: './card-tile.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardTileComponent {
  readonly title = input.required<string>();
  /** Path in the asset store. */
  readonly icon = input.required<string>();
  readonly value = input.required<string | number>();
}
