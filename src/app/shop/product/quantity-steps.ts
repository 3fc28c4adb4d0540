import { round } from '../../ordering/cart/cart';

/** The amounts that a change of quantity is made of; a product new to the cart begins with its least amount. */
export function quantitySteps(difference: number, step: number, least = 0): number[] {
  const steps: number[] = [];
  for (let done = 0; done < round(difference);) {
    const next = done === 0 && least ? least : step;
    steps.push(next);
    done = round(done + next);
  }
  return steps;
}
