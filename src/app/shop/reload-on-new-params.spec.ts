/*
 * Checks that each flip of the cart's flag reloads the page's model, using a stubbed store and a
 * reload that only counts its calls.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoadableModel } from '../core/loader/loadable-model';
import { CartStore } from '../ordering/cart/cart.store';
import { reloadOnNewParams } from './reload-on-new-params';

const reload = vi.fn(async () => null);

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class MenuPage {
  constructor() {
    reloadOnNewParams(() => ({ reload }) as unknown as LoadableModel);
  }
}

it('loads the menu anew each time, also while the page lies beneath another one', () => {
  const changedFlag = signal(false);
  TestBed.configureTestingModule({ providers: [{ provide: CartStore, useValue: { changedFlag } }] });
  const page = TestBed.createComponent(MenuPage);
  TestBed.tick();
  expect(reload).not.toHaveBeenCalled();

  // A detached view is skipped by change detection, as beneath another page; both flips must still
  // reach the model.
  page.changeDetectorRef.detach();
  for (const flag of [true, false]) {
    changedFlag.set(flag);
    TestBed.tick();
  }
  expect(reload).toHaveBeenCalledTimes(2);

  // Destroying the page ends the watch, so this third flip leaves the count at two.
  page.destroy();
  changedFlag.set(true);
  TestBed.tick();
  expect(reload).toHaveBeenCalledTimes(2);
});
