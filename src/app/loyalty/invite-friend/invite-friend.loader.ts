/*
 * Loads the buyer's referral code and the number of friends who used it into a model made of
 * signals. `resolve` hands on what the inherited `load` gives; the other methods supply the
 * loader's own steps: an empty model, the request, and copying the answer into the model.
 */
import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { ReferralCode } from '../../backend/types/loyalty';
import { FetchLoader } from '../../core/loader/data-loader';
import { fillModel } from '../../core/loader/fill-model';
import { LoadableModel } from '../../core/loader/loadable-model';

/**
 * The signals hold an empty code and 0 until the model is filled.
 */
export class InviteFriendData extends LoadableModel {
  /** What a friend enters when he registers. */
  readonly referral_code = signal('');
  /** How many friends have done so. */
  readonly amount_referrals = signal(0);
}

@Injectable({ providedIn: 'root' })
export class InviteFriendLoader extends FetchLoader<InviteFriendData, void, ReferralCode> {
  private readonly api = inject(ApiService);

  override resolve(): Promise<InviteFriendData> {
    return this.load();
  }

  override createTarget(): InviteFriendData {
    return new InviteFriendData();
  }

  protected override fetch(): Promise<ReferralCode> {
    return this.api.inviteReferralCode(true);
  }

  /**
   * The answer is handed over whole, with no renaming in between.
   */
  override onFill(model: InviteFriendData, answer: ReferralCode): void {
    fillModel(model, answer);
  }
}
