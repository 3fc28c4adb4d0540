import { TestBed } from '@angular/core/testing';
import { MemoryPreferences } from '../../../testing/memory-preferences';
import { ApiService } from '../../backend/api.service';
import { PreferencesDevice } from '../../platform/preferences-device';
import { provideRootStore } from '../../shell/root-states';
import { AcquiringCardsStore } from './acquiring-cards.store';

const VISA = { id: 1, card_type: 'VISA', card_number: '411111******1111', is_recurrent: true };
const MIR = { id: 2, card_type: 'mir', card_number: '220000******4242', is_recurrent: false };

it('knows the saved cards, and none after a failure', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const loadAcquiringCard = vi.fn().mockResolvedValue({ data: [VISA, MIR] });
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: PreferencesDevice, useValue: new MemoryPreferences() },
      { provide: ApiService, useValue: { loadAcquiringCard } },
    ],
  });
  const cards = TestBed.inject(AcquiringCardsStore);
  await cards.load();
  expect(cards.getTitle(2)).toBe('Мир •••• 4242');
  expect(cards.lastUsedCard()).toEqual({});
  cards.setLastUsedCard(2);
  expect(cards.lastUsedCard()).toEqual(MIR);

  await cards.load(true, true);
  expect(cards.list()).toEqual([VISA]);
  expect(cards.getTitle(2)).toBe('Мир •••• 4242');

  loadAcquiringCard.mockRejectedValue({ error_description: 'Нет связи' });
  await cards.load(true);
  expect(cards.cardListExists()).toBe(false);
});
