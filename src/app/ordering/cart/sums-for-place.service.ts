import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { isConnectionLost, type ApiFailure } from '../../backend/types/api-response';
import type { CalcCartRequest, CalculatedCart } from '../../backend/types/order';
import { StatefullService } from '../remote-state/statefull.service';
import { CartStore } from './cart.store';

/**
 * Asks for a cart's sums. They depend on where the order goes, and that the backend knows from elsewhere: it may not have
 * heard of it yet, or from another phone of the buyer. So it may be asked once more, and its second answer is final.
 */
@Injectable({ providedIn: 'root' })
export class SumsForPlaceService {
  private readonly cart = inject(CartStore);
  private readonly statefull = inject(StatefullService);
  private readonly api = inject(ApiService);

  /** Why the last cart couldn't be ordered where it goes. */
  private obstacle = '';

  /** Whether the backend has heard of every choice of place, so that its sums hold. */
  isSettled(): boolean {
    return !this.statefull.untoldPlace;
  }

  /** `askAgain` is called when the backend knows more than it did for this answer, but not if that `isFinal`. */
  async ask(request: () => CalcCartRequest, isFinal: boolean, askAgain: () => void): Promise<CalculatedCart> {
    if (this.statefull.underWay) {
      await this.statefull.underWay;
    }
    if (this.statefull.isUnsure) {
      await this.cart.tellPlace();
    }
    const told = isFinal ? undefined : this.statefull.untoldPlace?.then(askAgain);
    const sent = request();
    const asked = this.api.shopCalcCart(sent);
    const obstacle = await asked.then(obstacleIn, obstacleIn);
    const isDoubtful = obstacle && (told || obstacle !== this.obstacle);
    if (isDoubtful && !isFinal && sent.items.length) {
      // It may be in the way only where the order went before.
      await (told ?? (this.statefull.untoldPlace ?? this.cart.tellPlace()).then(askAgain));
    } else {
      this.obstacle = obstacle;
    }
    return asked;
  }
}

/** Why a calculated cart can't be ordered; a lost connection says nothing about that. */
function obstacleIn(outcome: Partial<CalculatedCart> & ApiFailure): string {
  const { canOrder, errorMessages = [], error_description = '' } = outcome;
  const reasons = isConnectionLost(outcome) ? '' : [error_description, ...errorMessages].join('');
  return reasons || (canOrder === false ? 'unknown' : '');
}
