import type { ApiResponse } from './api-response';
import type { Id } from './id';

export interface AcquiringCardQuery {
  acquiring_id?: string;
  only_recurrent?: boolean;
}

/** A bank card saved by the buyer. */
export interface AcquiringCard {
  id: Id;
  card_type: string;
  card_number: string;
  /** Whether the card can be charged without the buyer entering it again. */
  is_recurrent: boolean;
}

export interface AcquiringCardsAnswer extends ApiResponse {
  data: AcquiringCard[];
}

/** The bank's page that saves a card. */
export interface CardRegistration extends ApiResponse {
  payment_id: Id;
  url: string;
}
