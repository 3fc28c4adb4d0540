/*
 * Checks when BalanceService takes a shown balance for old and what makes it current again.
 * start() builds a client and gives back shortcuts: give runs a move that succeeds or throws the
 * given outcome, and load asks for an answer and shows it on the card. The cases then vary the
 * order of moves, questions and answers, since isOld depends on how many moves had begun when an
 * answer was asked for.
 */
import { TestBed } from '@angular/core/testing';
import { startBackendClient } from '../../testing/backend-client';
import { SettingsService } from '../core/storage/settings.service';
import { ApiService } from './api.service';
import { BalanceService } from './balance.service';
import { NetworkStateService } from './network/network-state.service';
import type { PlaceOrderRequest } from './types/order';

/**
 * Unlike REFUSED it has no success: false, so move can't know whether the gift was carried out and
 * leaves the balance old.
 */
const LOST = { error_description: 'Нет связи', url: '/present-bonus' };
const REFUSED = { success: false, error_description: 'Столько подарить нельзя' };

/**
 * Passing the stored values of an earlier device plays a restart: the new service counts its moves
 * from 0 but reads the old places written down before.
 */
async function start(stored?: Record<string, string>) {
  const { device } = startBackendClient(stored);
  await TestBed.inject(SettingsService).ready();
  const balance = TestBed.inject(BalanceService);
  const give = (outcome?: object) =>
    balance
      .move(async () => {
        if (outcome) {
          throw outcome;
        }
      })
      .catch(() => undefined);
  const load = async () => balance.show('card', await balance.ask(async () => ({})));
  return { balance, device, give, load };
}

it.each([
  ['went well', undefined, true],
  ['got no answer', LOST, true],
  ['was refused', REFUSED, false],
])('after a gift that %s', async (_case, outcome, isOld) => {
  const { balance, give, load } = await start();
  await give(outcome);
  expect(balance.isOld('card')).toBe(isOld);
  // Showing the answer clears only the card; the profile waits for an answer of its own.
  await load();
  expect(balance.isOld('card')).toBe(false);
  expect(balance.isOld('profile')).toBe(isOld);
});

it('an old balance stays old after a refused gift, after a restart, and until it comes from the backend', async () => {
  const first = await start();
  await first.give(LOST);
  // The refusal puts back what was old before this second gift, and that was already every place
  // because of the lost one.
  await first.give(REFUSED);
  TestBed.resetTestingModule();
  const { balance, load } = await start(first.device.stored);
  expect(balance.isOld('card')).toBe(true);
  const network = TestBed.inject(NetworkStateService);
  network.updateNetworkStatus(false, false);
  // An answer got offline isn't entered in movesBefore, so show() keeps the place as it was.
  await load();
  expect(balance.isOld('card')).toBe(true);
  network.updateNetworkStatus(true, false);
  await load();
  expect(balance.isOld('card')).toBe(false);
});

it.each<[string, (api: ApiService) => Promise<unknown>]>([
  ['an order', (api) => api.shopPlaceOrder({} as PlaceOrderRequest)],
  ['a gift', (api) => api.presentBonus('79000000002', 100)],
  ['a promo code', (api) => api.activatePromocode('SUMMER')],
])('%s changes the balance', async (_, send) => {
  const { balance } = await start();
  // Not awaited on purpose: move marks the places before its first await, so the next line sees
  // them without any answer.
  send(TestBed.inject(ApiService)).catch(() => undefined);
  expect(balance.isOld('card')).toBe(true);
});

it('an answer that was asked for before the end of a gift tells nothing of it', async () => {
  const { balance } = await start();
  const early = await balance.ask(async () => ({}));
  let during: object | undefined;
  // Asked while a move is under way, so it is recorded as -1, which never equals the count of
  // moves.
  await balance.move(async () => (during = await balance.ask(async () => ({}))));
  balance.show('card', early);
  balance.show('card', during!);
  expect(balance.isOld('card')).toBe(true);
});

it('a slow answer from before a gift makes the balance old again', async () => {
  const { balance, give, load } = await start();
  const early = await balance.ask(async () => ({}));
  await give();
  await load();
  // Asked at 0 moves and shown at 1, so it marks the card old although load has just cleared it.
  balance.show('card', early);
  expect(balance.isOld('card')).toBe(true);
});

it('a refusal says nothing of a gift that went well meanwhile', async () => {
  const { balance, give } = await start();
  let refuse!: (reason: object) => void;
  const slow = balance.move(() => new Promise((_, reject) => (refuse = reject))).catch(() => undefined);
  await give();
  // The slow move is number 1 and the count is 2 by now, so its refusal must not restore the empty
  // list from before it.
  refuse(REFUSED);
  await slow;
  expect(balance.isOld('card')).toBe(true);
});
