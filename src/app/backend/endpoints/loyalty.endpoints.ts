/*
 * Sends the requests for till codes, bonuses, purchases and referrals, and decides when a stored
 * answer may stand in for a new one. Till codes and receipts have checks of their own on what is
 * stored, and they treat a lost connection differently from a refusal. Gifts and promo codes run
 * inside the balance service's move(), so that balances shown elsewhere count as old.
 */
import { isCodeValid } from '../../core/till-code/is-code-valid';
import { isConnectionLost, type ApiResponse, type ListAnswer } from '../types/api-response';
import type {
  BonusTransaction,
  GeneratedOrderCode,
  MaxBonusForPresent,
  OrderCodeRequest,
  PresentBonusAnswer,
  ReferralCode,
  ReferralInfo,
  StatusData,
} from '../types/loyalty';
import {
  type AppOrder,
  COMPLETED,
  type CopiedOrder,
  type HistoryPage,
  type PageQuery,
  type Purchase,
  type PurchaseInfo,
} from '../types/purchase';
import { AccountEndpoints } from './account.endpoints';
import type { Id } from '../types/id';

/** Codes for the till, bonuses, purchases and friends. */
export abstract class LoyaltyEndpoints extends AccountEndpoints {
  /** A stored answer serves only as long as the till takes its codes and the backend hasn't refused new ones. */
  async generateCode(request: OrderCodeRequest, force?: boolean): Promise<GeneratedOrderCode> {
    // Path and request together name the stored answer, so dropResponse must get the same pair as
    // the read.
    const path = 'order-code-generate';
    // One code that is no longer valid rules out the whole stored list; an answer without a list
    // passes, as every() holds for an empty array.
    const isUsable = ({ list = [] }: GeneratedOrderCode) => list.every(isCodeValid);
    try {
      // The await matters: without it a rejection would pass by the catch below, and the stored
      // codes would stay.
      return await this.cachedForOffline<GeneratedOrderCode>(path, request, force, isUsable);
    } catch (error) {
      // With the connection lost the stored codes are kept for later; any other failure drops
      // them. The caller gets the error either way.
      if (!isConnectionLost(error)) {
        await this.helper.dropResponse(path, request);
      }
      throw error;
    }
  }

  sendBuyerOrderCode(): Promise<ApiResponse> {
    return this.post('send-buyer-order-code', {});
  }

  transactionsList(request: object = {}): Promise<ListAnswer<BonusTransaction>> {
    return this.post('transaction-package-list', request);
  }

  statusData(request: object = {}, force?: boolean): Promise<StatusData> {
    return this.cached('status-data', request, force);
  }

  /**
   * Not cached, so each page is asked for anew.
   */
  purchaseList(request: PageQuery): Promise<HistoryPage<Purchase>> {
    return this.post('purchase-list', request);
  }

  /** Until a purchase is completed its sum may change: what is stored of it serves only without a connection. */
  async purchaseInfo(request: { purchase_id: Id }): Promise<PurchaseInfo> {
    const url = 'purchase-info';
    const isUsable = ({ purchase }: PurchaseInfo) => purchase.status === COMPLETED;
    try {
      return await this.helper.postCached({ url, requestData: request, isUsable });
    } catch (error) {
      // Reads the store without the isUsable check, so an uncompleted purchase can be shown
      // offline: one stored with a sum of 500 still gives 500. Other errors are passed on without
      // looking.
      const stored = isConnectionLost(error)
        ? await this.helper.cached<PurchaseInfo>(url, request)
        : undefined;
      if (!stored) {
        throw error;
      }
      return stored.response;
    }
  }

  orderList(request: PageQuery): Promise<HistoryPage<AppOrder>> {
    return this.post('order-list', request);
  }

  /** What is needed to fill the cart with an earlier order. */
  copyOrder(request: { order_id: Id }): Promise<CopiedOrder> {
    return this.post('copy-order', request);
  }

  /**
   * Has no force, so a caller can't get past a stored answer that is still fresh.
   */
  referralInfo(phone: string): Promise<ReferralInfo> {
    return this.cached('referral-info', { phone });
  }

  inviteReferral(phone: string): Promise<ApiResponse> {
    return this.post('referral-invite', { phone });
  }

  inviteReferralCode(force?: boolean): Promise<ReferralCode> {
    return this.cached('referral-code-invite', undefined, force);
  }

  maxBonusForPresent(phone: string): Promise<MaxBonusForPresent> {
    return this.post('max-bonus-for-present', { phone });
  }

  /**
   * The places turn old before the request leaves. A refusal restores them unless another move has
   * begun since; a lost answer leaves them old, as the gift may have gone through.
   */
  presentBonus(phone: string, amount: number): Promise<PresentBonusAnswer> {
    return this.balance.move(() =>
      this.post('present-bonus', { awarded_phone: phone, bonus_amount: amount }),
    );
  }

  /**
   * Counts as a move for the same reason as a gift: the balance may differ afterwards even if no
   * answer arrives.
   */
  activatePromocode(code: string): Promise<ApiResponse> {
    return this.balance.move(() => this.post('activate-promocode', { code }));
  }
}
