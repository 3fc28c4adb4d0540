import type { ApiResponse } from './api-response';
import type { Id } from './id';
import type { SalePoint } from './place';

export interface RegisterTableAnswer extends ApiResponse {
  table_id: string;
  table_title: string;
  showcase_id: string;
  physical_sale_point?: SalePoint;
}

export interface TableStatusAnswer extends ApiResponse {
  /** Whether the venue has closed the table. */
  is_closed?: boolean;
}

/** What the guests of a table have ordered so far. */
export interface PrepaymentBill extends ApiResponse {
  items?: { name: string; count: number; amount?: number }[];
  amount?: number;
}

/** What can be booked, and when. */
export interface SignupPageData {
  service_list?: string[];
  /** HH:MM; only the hour counts. */
  time_from?: string;
  time_till?: string;
  /** Minutes between the times on offer; 0 leaves the choice free. */
  time_step?: number;
  is_address_required?: boolean;
}

export interface SignupPageAnswer extends ApiResponse {
  data: SignupPageData;
}

/** A service or table booked for a time. */
export interface SignUpRequest {
  /** Date (year-month-day without leading zeros), a blank and the time. */
  datetime: string;
  comment: string;
  service: string | null;
  salePointId: Id | null;
  person: number | null;
}
