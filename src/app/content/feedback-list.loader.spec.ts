import { TestBed } from '@angular/core/testing';
import { ApiService } from '../backend/api.service';
import { AuthService } from '../backend/auth.service';
import { FeedbackListLoader } from './feedback-list.loader';
import { AlertService } from '../core/alert/alert.service';
import { NavService } from '../core/nav/nav.service';
import { BootstrapService } from '../core/readiness/bootstrap.service';
import { ModalCtrlService } from '../core/sheets/modal-ctrl.service';

it.each([
  ['opens for a signed-in buyer', true, false, { request: 1, reopened: 0 }],
  ['opens anew after the sign-in', false, true, { request: 0, reopened: 1 }],
  ['stays closed without one', false, false, { request: 0, reopened: 0 }],
])('the feedback page %s', async (_, isLogged, signsIn, expected) => {
  const getBrandRatingList = vi.fn(async () => ({ rating_list: [] }));
  const feedbackList = vi.fn();
  const suggestLoginIfUnlogged = vi.fn(async () => signsIn || undefined);
  TestBed.configureTestingModule({
    providers: [
      { provide: BootstrapService, useValue: { ready: async () => undefined } },
      { provide: ApiService, useValue: { getBrandRatingList } },
      { provide: AuthService, useValue: { isLogged: () => isLogged, suggestLoginIfUnlogged } },
      { provide: NavService, useValue: { feedbackList } },
      { provide: ModalCtrlService, useValue: { removeAllModals: vi.fn() } },
      { provide: AlertService, useValue: {} },
    ],
  });
  const page = TestBed.inject(FeedbackListLoader).resolve();
  await (isLogged ? expect(page).resolves.toBeDefined() : expect(page).rejects.toThrow());
  expect(getBrandRatingList).toHaveBeenCalledTimes(expected.request);
  expect(feedbackList).toHaveBeenCalledTimes(expected.reopened);
});
