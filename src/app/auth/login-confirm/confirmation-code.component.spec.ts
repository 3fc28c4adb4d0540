/*
 * Checks how long the code field makes a buyer wait before another code may be requested. The
 * component runs against a stubbed sign-in service and a fake clock, so a minute passes at once
 * and the seconds on screen are exact.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AlertService } from '../../core/alert/alert.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { SignInService } from '../sign-in.service';
import { ConfirmationCodeComponent } from './confirmation-code.component';

function show(secondsAgo?: number) {
  const signIn = {
    isCodeInDoubt: signal(false),
    requestCode: vi.fn(async (_phone: string) => String(Date.now())),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: SignInService, useValue: signIn },
      { provide: AlertService, useValue: { error: vi.fn(async () => true) } },
      { provide: VariablesStateService, useValue: { getVariable: (_: string, text: string) => text } },
    ],
  });
  const fixture = TestBed.createComponent(ConfirmationCodeComponent);
  fixture.componentRef.setInput('phone', '79001234567');
  // Without an age the input stays unset, which is the case of an unknown sending time.
  if (secondsAgo !== undefined) {
    fixture.componentRef.setInput('authTimeMs', String(Date.now() - secondsAgo * 1000));
  }
  fixture.detectChanges();
  const host = fixture.nativeElement as HTMLElement;
  const pass = async (seconds: number) => {
    // The async variant also settles pending promises, so pass(0) is enough to let a clicked
    // request finish and its result be drawn.
    await vi.advanceTimersByTimeAsync(seconds * 1000);
    fixture.detectChanges();
  };
  return { signIn, host, pass, again: () => host.querySelector<HTMLElement>('#get-code-again') };
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

// 20 seconds ago leaves 60 - 20 = 40. From 60 seconds on the age is dropped and a full wait
// starts, and a sending time an hour ahead of the clock is capped at 60.
it.each([
  [20, 40],
  [60, 60],
  [600, 60],
  [-3600, 60],
  [undefined, 60],
])('a code sent %s s ago lets the buyer wait %s s for another', (secondsAgo, wait) => {
  expect(show(secondsAgo).host.textContent).toContain(`через ${wait} сек`);
});

it('offers another code after the wait, and waits again once it was sent', async () => {
  const { signIn, host, pass, again } = show(20);
  // 20 + 39 seconds leave one to go, so the button must still be absent; the next second brings
  // it.
  await pass(39);
  expect(again()).toBeNull();
  await pass(1);
  // The first request fails, which must not start a new wait: the button has to survive for the
  // second click.
  signIn.requestCode.mockRejectedValueOnce({});
  again()!.click();
  await pass(0);
  expect(again()).not.toBeNull();
  again()!.click();
  await pass(0);
  expect(signIn.requestCode).toHaveBeenLastCalledWith('79001234567');
  expect(host.textContent).toContain('через 60 сек');
});

it('lets nobody wait whose code may be used up, not even the second time', async () => {
  const { signIn, host, pass, again } = show(20);
  signIn.requestCode.mockImplementation(async () => {
    // Clearing the doubt makes the wait recompute to 40 from the old sending time; the finished
    // request must then replace that with 60.
    signIn.isCodeInDoubt.set(false);
    return String(Date.now());
  });
  for (let time = 0; time < 2; time++) {
    signIn.isCodeInDoubt.set(true);
    await pass(0);
    again()!.click();
    await pass(0);
    expect(host.textContent).toContain('через 60 сек');
  }
});
