import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  type OnInit,
} from '@angular/core';
import { WidgetService } from '../../../backend/widget.service';
import type { WidgetBlock } from '../../../backend/types/main-page';

/** A place in the page that the widget engine fills. */
@Component({
  selector: 'main-page-block-widget',
  template: '<div class="main-page-block-widget" [id]="containerId()"></div>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WidgetBlockComponent implements OnInit {
  private readonly widgetService = inject(WidgetService);
  private readonly destroyRef = inject(DestroyRef);

  readonly block = input.required<WidgetBlock>();
  /** The block's position on the page. */
  readonly index = input.required<number>();

  protected readonly containerId = computed(() => `main-page-block-widget${this.index()}`);

  ngOnInit(): void {
    const hash = this.block().widget_hash;
    this.widgetService.callEmbed.next([hash, this.containerId()]);
    this.destroyRef.onDestroy(() => this.widgetService.close(hash, null));
  }
}
