/*
 * Checks the store of saved cards against a mocked backend: what it lists and names, what a
 * failure leaves, and when an answer takes the chosen card out of the cart. `setUp` takes store
 * and cart from one injector, so a choice that `load` or `refresh` drops can be read from the
 * cart.
 */
import { TestBed } from '@angular/core/testing';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { ApiService } from '../../backend/api.service';
import { NetworkStateService } from '../../backend/network/network-state.service';
import { Session } from '../../backend/session';
import { PreferencesDevice } from '../../platform/preferences-device';
import { provideRootStore } from '../../shell/root-states';
import { CartStore } from '../cart/cart.store';
import { StatefullService } from '../remote-state/statefull.service';
import { AcquiringCardsStore } from './acquiring-cards.store';

const VISA = { id: 1, card_type: 'VISA', card_number: '411111******1111', is_recurrent: true };
const MIR = { id: 2, card_type: 'mir', card_number: '220000******4242', is_recurrent: false };

async function setUp() {
  const loadAcquiringCard = vi.fn().mockResolvedValue({ data: [VISA, MIR] });
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: PreferencesDevice, useValue: new MemoryPreferences() },
      { provide: StatefullService, useValue: {} },
      { provide: ApiService, useValue: { loadAcquiringCard } },
    ],
  });
  // What the cart begins with needs the page, which goes with the last test.
  await TestBed.inject(Session).ready();
  return { loadAcquiringCard, cards: TestBed.inject(AcquiringCardsStore), cart: TestBed.inject(CartStore) };
}

it('knows the saved cards, and none after a failure', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const { cards, loadAcquiringCard } = await setUp();
  await cards.load();
  expect(cards.getTitle(2)).toBe('Мир •••• 4242');
  // No id has been remembered yet, so no card matches and an empty record stands in.
  expect(cards.lastUsedCard()).toEqual({});
  cards.setLastUsedCard(2);
  expect(cards.lastUsedCard()).toEqual(MIR);

  // The second argument narrows `list` to recurrent cards, which hides MIR. `getTitle` searches
  // all cards and can still name it.
  await cards.load(true, true);
  expect(cards.list()).toEqual([VISA]);
  expect(cards.getTitle(2)).toBe('Мир •••• 4242');

  loadAcquiringCard.mockRejectedValue({ error_description: 'Нет связи' });
  await cards.load(true);
  // `load` empties the list on failure, where `refresh` keeps it.
  expect(cards.cardListExists()).toBe(false);
});

// A choice is dropped if the answer was forced, the network was there and the card is missing.
// Each of the last three rows breaks one of these conditions, so the choice stays.
it.each([
  ['is gone', true, true, [MIR], null],
  ['is still there', true, true, [MIR, VISA], '1'],
  ['isn’t in a stored answer', false, true, [MIR], '1'],
  ['isn’t in an answer from before the connection was lost', true, false, [MIR], '1'],
])('a chosen card that %s', async (_, force, isOnline, data, chosen) => {
  const { cards, cart, loadAcquiringCard } = await setUp();
  // Has to come before `load`, because `fetch` reads the network state before it sends the
  // request.
  TestBed.inject(NetworkStateService).updateNetworkStatus(isOnline, false);
  cart.setAcquiringCardId('1');
  loadAcquiringCard.mockResolvedValue({ data });
  await cards.load(force, true);
  expect(cart.acquiringCardId()).toBe(chosen);
});

it('keeps cards and choice when it can’t look for changes, and a choice that is newer than the answer', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { cards, cart, loadAcquiringCard } = await setUp();
  await cards.load();
  cart.setAcquiringCardId(1);
  // Fails once; the later `refresh` gets both cards again.
  loadAcquiringCard.mockRejectedValueOnce({ error_description: 'Нет связи' });
  await cards.refresh();
  expect([cards.list(), cart.acquiringCardId()]).toEqual([[VISA, MIR], 1]);

  const refreshed = cards.refresh();
  // `fetch` noted card 1 before it asked, so it looks for that one in the answer. Card 3 isn't in
  // the answer either, but was chosen since and stays.
  cart.setAcquiringCardId(3);
  await refreshed;
  expect(cart.acquiringCardId()).toBe(3);
});
