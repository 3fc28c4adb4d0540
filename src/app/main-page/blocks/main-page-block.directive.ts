import {
  DestroyRef,
  Directive,
  inject,
  input,
  inputBinding,
  type OnInit,
  output,
  type Type,
  ViewContainerRef,
} from '@angular/core';
import type { MainPageBlock } from '../../backend/types/main-page';
import type { MainPageModel } from '../../core/main-page/main-page.model';
import { blockEntry } from './block-table';

/** Draws one block of the main page by the component of its type. */
@Directive({ selector: '[mainPageBlock]' })
export class MainPageBlockDirective implements OnInit {
  private readonly container = inject(ViewContainerRef);
  private readonly destroyRef = inject(DestroyRef);

  readonly block = input.required<MainPageBlock>({ alias: 'mainPageBlock' });
  readonly data = input.required<MainPageModel>({ alias: 'mainPageBlockData' });
  readonly index = input.required<number>({ alias: 'mainPageBlockIndex' });

  /** Also told when there is nothing to draw it with, as after a lost connection. */
  readonly drawn = output({ alias: 'mainPageBlockDrawn' });

  async ngOnInit(): Promise<void> {
    const { component, load } = blockEntry(this.block()) ?? {};
    const block = component ?? (await load?.().catch(() => undefined));
    if (this.destroyRef.destroyed) {
      return;
    }
    try {
      if (block) {
        this.draw(block);
      }
    } finally {
      // The blocks below wait for it, whatever became of this one.
      this.drawn.emit();
    }
  }

  private draw(component: Type<unknown>): void {
    const block = this.block();
    const { id, inputs } = blockEntry(block)!;
    const values = (): Record<string, unknown> => ({
      block,
      ...inputs?.(block, { data: this.data(), index: this.index() }),
    });
    const drawn = this.container.createComponent(component, {
      bindings: Object.keys(values()).map((name) => inputBinding(name, () => values()[name])),
    });
    const { dataset } = Object.assign(drawn.location.nativeElement as HTMLElement, { id });
    Object.assign(dataset, { location: 'mainpage', action: block.type });
  }
}
