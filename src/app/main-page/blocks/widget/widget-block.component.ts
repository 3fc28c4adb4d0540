import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { WidgetService } from '../../../backend/widget.service';
import type { WidgetBlock } from '../../../backend/types/main-page';

/** A place in the page that the widget engine fills. */
@Component({
  selector: 'main-page-block-widget',
  template: '<div #place class="main-page-block-widget" [id]="containerId()"></div>',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WidgetBlockComponent {
  private readonly widgets = inject(WidgetService);

  readonly block = input.required<WidgetBlock>();
  /** The block's position on the page; a refresh may change it. */
  readonly index = input.required<number>();

  protected readonly containerId = computed(() => `main-page-block-widget${this.index()}`);
  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');
  private askedFor?: string;

  constructor() {
    effect(() => this.embed(this.block().widget_hash, this.containerId()));
    inject(DestroyRef).onDestroy(() => this.close());
  }

  /** A widget that is drawn moves along with its place; one still on its way has to find the new one. */
  private embed(hash: string, containerId: string): void {
    if (!this.place().nativeElement.hasChildNodes()) {
      this.close();
      this.askedFor = hash;
      this.widgets.callEmbed.next([hash, containerId]);
    }
  }

  private close(): void {
    if (this.askedFor) {
      this.widgets.close(this.askedFor, null);
    }
  }
}
