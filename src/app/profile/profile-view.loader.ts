import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../backend/api.service';
import { BalanceService } from '../backend/balance.service';
import type { BuyerInfo } from '../backend/types/buyer';
import { FetchLoader } from '../core/loader/data-loader';
import { fillModel } from '../core/loader/fill-model';
import { LoadableModel } from '../core/loader/loadable-model';

/** The signed-in buyer's own data. */
export class BuyerInfoModel extends LoadableModel {
  readonly phone = signal('');
  readonly name = signal('');
  readonly surname = signal('');
  readonly email = signal('');
  readonly birth_date = signal('');
  readonly balance_total = signal(0);
  /** The answer itself, with the fields that only the form needs. */
  readonly info = signal<BuyerInfo | undefined>(undefined);
}

@Injectable({ providedIn: 'root' })
export class ProfileViewLoader extends FetchLoader<BuyerInfoModel, void, BuyerInfo> {
  private readonly api = inject(ApiService);
  private readonly balance = inject(BalanceService);
  /** One for the whole run: what a page has saved shows on the next one too, however late it is known. */
  private readonly model = new BuyerInfoModel();

  override resolve(): Promise<BuyerInfoModel> {
    return this.load();
  }

  override createTarget(): BuyerInfoModel {
    return this.model;
  }

  protected override fetch(): Promise<BuyerInfo> {
    return this.balance.ask(() => this.api.buyerInfo(true));
  }

  /** Leaves the rest as it is, as the buyer may be changing it. */
  async refreshBalance(): Promise<void> {
    const answer = await this.fetch();
    this.model.balance_total.set(answer.balance_total);
    this.balance.show('profile', answer);
  }

  override onFill(model: BuyerInfoModel, answer: BuyerInfo): void {
    fillModel(model, answer);
    model.info.set(answer);
    this.balance.show('profile', answer);
  }
}
