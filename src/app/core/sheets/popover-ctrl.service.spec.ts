/*
 * Checks that one component has at most one popover at a time. The fake controller's popover stays
 * open until the test calls `close`, so the second request overlaps the first.
 */
import { TestBed } from '@angular/core/testing';
import { PopoverController } from '@ionic/angular/popover-controller';
import { PopoverCtrlService } from './popover-ctrl.service';

class Question {}

it('asks an impatient guest once, and again after he has answered', async () => {
  let close!: (answer: { data: boolean }) => void;
  const create = vi.fn(async () => ({
    addEventListener: () => undefined,
    present: async () => undefined,
    onDidDismiss: () => new Promise((resolve) => (close = resolve)),
  }));
  TestBed.configureTestingModule({ providers: [{ provide: PopoverController, useValue: { create } }] });
  const popovers = TestBed.inject(PopoverCtrlService);

  const first = popovers.createPopover(Question);
  expect(await popovers.createPopover(Question)).toEqual({});
  // `close` exists only once the service has got as far as waiting for the dismissal.
  await vi.waitUntil(() => close);
  close({ data: true });
  expect(await first).toEqual({ data: true });

  void popovers.createPopover(Question);
  await vi.waitFor(() => expect(create).toHaveBeenCalledTimes(2));
});
