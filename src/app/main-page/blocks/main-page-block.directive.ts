import {
  DestroyRef,
  Directive,
  inject,
  input,
  inputBinding,
  type OnInit,
  type Type,
  ViewContainerRef,
} from '@angular/core';
import type { MainPageBlock } from '../../backend/types/main-page';
import type { MainPageModel } from '../../core/main-page/main-page.model';
import { SplashScreenDevice } from '../../platform/splash-screen-device';
import { blockEntry } from './block-table';
import { inView } from './in-view';

/** Draws one block of the main page by the component of its type. */
@Directive({ selector: '[mainPageBlock]' })
export class MainPageBlockDirective implements OnInit {
  private readonly container = inject(ViewContainerRef);
  private readonly destroyRef = inject(DestroyRef);
  private readonly splashScreen = inject(SplashScreenDevice);

  readonly block = input.required<MainPageBlock>({ alias: 'mainPageBlock' });
  readonly data = input.required<MainPageModel>({ alias: 'mainPageBlockData' });
  readonly index = input.required<number>({ alias: 'mainPageBlockIndex' });

  async ngOnInit(): Promise<void> {
    const { component, load } = blockEntry(this.block()) ?? {};
    if (component) {
      this.draw(component);
    } else if (load) {
      const anchor = this.container.element.nativeElement as Node;
      // What the first picture doesn't show comes after it.
      await Promise.race([inView(anchor.parentElement!), this.splashScreen.uncovered]);
      const loaded = await load();
      if (!this.destroyRef.destroyed) {
        this.draw(loaded);
      }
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
