/*
 * Renders the redesigned block and reads the result from the DOM. `card` makes a full card, `draw`
 * feeds one or more of them to the block, and the tests check the size class, the filled places,
 * the gift and the padding.
 */
import { TestBed } from '@angular/core/testing';
import type { StampsBlock } from '../../backend/types/main-page';
import { NavService } from '../../core/nav/nav.service';
import { TillavoRedesignedBlockShtampsComponent } from './tillavo-redesigned-block-shtamps.component';

/**
 * With max_value 4 the card has 3 places, because the gift takes the last purchase; a value of
 * max_value - 1 therefore fills every place and makes the gift due.
 */
function card(max_value: number, iconSize: 'small' | 'medium' | 'large' = 'medium'): StampsBlock {
  const shtamps_options = { promotion_title: 'Кофе', logo: 'coffee', surprise_logo: 'surprise1', iconSize };
  const counter_value = [{ sale_point_name: '', value: max_value - 1 }];
  return { type: 'shtamps', shtamps_options, counter: { max_value }, counter_value };
}

async function draw(data: StampsBlock[]): Promise<HTMLElement> {
  TestBed.configureTestingModule({ providers: [{ provide: NavService, useValue: {} }] });
  const fixture = TestBed.createComponent(TillavoRedesignedBlockShtampsComponent);
  fixture.componentRef.setInput('block', { ...data[0], data });
  await fixture.whenStable();
  return fixture.nativeElement;
}

// 3, 5 and 7 are the highest counts that still get their class, and 8 is the first with the
// smallest icons.
it.each([
  [3, 'large-icons'],
  [5, 'medium-icons'],
  [7, 'small-icons'],
  [8, 'smallest-icons'],
])('a single card of %i places has %s, and its gift in the same row', async (places, size) => {
  const row = (await draw([card(places + 1)])).querySelector('app-tillavo-stamp-places')!;
  expect(row.classList).toContain(size);
  expect(row.querySelectorAll('.shtamp-icon-buyed')).toHaveLength(places);
  expect(row.lastElementChild?.matches('.present-item.due')).toBe(true);
});

it('lines several cards up, whatever the size of their stamps', async () => {
  const host = await draw([card(6, 'small'), card(6, 'medium'), card(6, 'large')]);
  const offsets = [...host.querySelectorAll<HTMLElement>('.tile')].map(({ style }) => style.paddingTop);
  expect(offsets).toEqual(['36px', '28px', '20px']);
});
