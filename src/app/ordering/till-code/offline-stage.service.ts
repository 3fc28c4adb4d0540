/*
 * Makes three requests strictly in turn: the buyer's data, the cards, then a code. A step that
 * rejects ends the run, and the rest is not requested.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import { AcquiringCardsStore } from '../cards/acquiring-cards.store';
import { InitializableService } from '../../platform/initializable.service';
import { ApiCachedService } from '../../core/storage/api-cached.service';

/** Keeps at hand what a signed-in buyer needs at the till without a connection. */
@Injectable({ providedIn: 'root' })
export class OfflineStageService extends InitializableService {
  private readonly api = inject(ApiService);
  private readonly acquiringCards = inject(AcquiringCardsStore);

  constructor() {
    super([inject(ApiCachedService), inject(ApiService)]);
  }

  async cacheOfflineData(): Promise<void> {
    await this.api.buyerInfo();
    await this.acquiringCards.load(true);
    // Read only after the load above has finished. The first card gets a code that pays; with an
    // empty list the code is asked for without payment.
    const card = this.acquiringCards.list()[0];
    await this.api.generateCode(card ? { card_payment: true, card_id: card.id } : { card_payment: false });
  }
}
