/*
 * Checks that withdrawing closes a pop-up only while a question is waiting, and that the question
 * then counts as refused.
 */
import { TestBed } from '@angular/core/testing';
import { PopoverCtrlService } from '../../core/sheets/popover-ctrl.service';
import { TABLE_DIALOGS, TABLE_POPOVERS } from './table-dialogs';

it('takes a question away unanswered, and nothing else', async () => {
  let close: (answer: { data?: unknown }) => void = () => undefined;
  const popovers = {
    createPopover: () => new Promise((resolve) => (close = resolve)),
    closePopover: vi.fn(async () => close({})),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: PopoverCtrlService, useValue: popovers },
      { provide: TABLE_POPOVERS, useValue: async () => ({}) },
    ],
  });
  const dialogs = TestBed.inject(TABLE_DIALOGS);
  void dialogs.orderAccepted();
  await dialogs.withdraw();
  expect(popovers.closePopover).not.toHaveBeenCalled();

  const answer = dialogs.confirmOrder();
  // Lets the loading settle, so that createPopover has put the question's own resolver into
  // `close`. Without it, withdraw would resolve the earlier pop-up and the answer would stay
  // pending.
  await Promise.resolve();
  await dialogs.withdraw();
  expect(await answer).toBe(false);
});
