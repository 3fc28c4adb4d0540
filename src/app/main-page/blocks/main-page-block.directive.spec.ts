/*
 * Checks that a widget whose block moves on the page is asked for again under its new container
 * id. A small host component draws the blocks through the directive, and a plain `Subject` takes
 * the place of the widget service's requests.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import type { MainPageBlock } from '../../backend/types/main-page';
import { WidgetService } from '../../backend/widget.service';
import { MainPageModel } from '../../core/main-page/main-page.model';
import { MainPageBlockDirective } from './main-page-block.directive';

@Component({
  imports: [MainPageBlockDirective],
  template: `
    @for (block of blocks(); track block) {
      <ng-container [mainPageBlock]="block" [mainPageBlockData]="data" [mainPageBlockIndex]="$index" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class Blocks {
  readonly data = new MainPageModel();
  readonly blocks = signal<MainPageBlock[]>([]);
}

it('numbers the places of widgets anew when a refresh moves them', async () => {
  const callEmbed = new Subject<[string, string]>();
  const places = new Map<string, string>();
  callEmbed.subscribe(([hash, id]) => places.set(hash, id));
  // `close` is needed too: the component takes back its earlier request before it sends another.
  TestBed.configureTestingModule({
    providers: [{ provide: WidgetService, useValue: { callEmbed, close: vi.fn() } }],
  });
  const page = TestBed.createComponent(Blocks);
  const host = page.nativeElement as HTMLElement;
  const ids = () => [...host.querySelectorAll('.main-page-block-widget')].map(({ id }) => id);
  const [first, second] = ['a', 'b'].map((hash): MainPageBlock => ({ type: 'widget', widget_hash: hash }));

  page.componentInstance.blocks.set([first!]);
  await vi.waitFor(() => expect(ids()).toEqual(['main-page-block-widget0']));
  await page.whenStable();

  page.componentInstance.blocks.set([second!, first!]);
  await vi.waitFor(() => expect(ids()).toEqual(['main-page-block-widget0', 'main-page-block-widget1']));
  await page.whenStable();
  // A `Map` keeps a key where it was first set, so "a" stays in front although its id was
  // overwritten.
  expect([...places]).toEqual([
    ['a', 'main-page-block-widget1'],
    ['b', 'main-page-block-widget0'],
  ]);
});
