import { TestBed } from '@angular/core/testing';
import { ApiHelperService } from '../../backend/api-helper.service';
import { provideRootStore } from '../../shell/root-states';
import { PlatformService } from '../../platform/platform.service';
import { StatefullService } from './statefull.service';

it('sends one change after another, also after a lost one', async () => {
  const sent: { items: object; fail: (error: Error) => void }[] = [];
  const post = (_: string, { items }: { items: object }) =>
    new Promise((_, fail) => sent.push({ items, fail }));
  const ready = async () => undefined;
  TestBed.configureTestingModule({
    providers: [
      provideRootStore(),
      { provide: ApiHelperService, useValue: { post, ready } },
      { provide: PlatformService, useValue: { ready } },
    ],
  });
  const state = TestBed.inject(StatefullService);
  const first = state.set({ type: 'takeaway' });
  void state.set({ type: 'delivery' });
  await vi.waitFor(() => expect(sent).toHaveLength(1));
  sent[0]!.fail(new Error('offline'));
  await expect(first).rejects.toThrow('offline');
  expect(state.isUnsure).toBe(true);
  await vi.waitFor(() =>
    expect(sent.map(({ items }) => items)).toEqual([{ type: 'takeaway' }, { type: 'delivery' }]),
  );
});
