import type { ApiResponse } from './api-response';
import type { SalePoint } from './place';
import type { Id } from './id';

export interface RegisterTableAnswer extends ApiResponse {
  table_id: string;
  table_title: string;
  showcase_id: string;
  physical_sale_point: SalePoint;
}

/** A service or table booked for a time. */
export interface SignUpRequest {
  /** Date (year-month-day without leading zeros), a blank and the time. */
  datetime: string;
  comment: string;
  service: unknown;
  salePointId: Id;
  person: unknown;
}
