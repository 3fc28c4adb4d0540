/** What every answer of the backend has; the fields of the endpoint stand beside these two. */
export interface ApiResponse {
  success: boolean;
  /** Tells the buyer why the request was refused. */
  error_description?: string;
}

/** What a failed request rejects with: the backend's refusal, or the same form made after a lost connection. */
export interface ApiFailure {
  success?: boolean;
  error_description?: string;
  /** Full address of the request; only after a transport failure. */
  url?: string;
}

/** Whether a request failed on its way: the backend may have done what it asked for all the same. */
export function isConnectionLost(error: unknown): boolean {
  return !!(error as ApiFailure | null)?.url;
}

/** Whether the backend itself has said no: only then it surely hasn't done what it was asked for. */
export function isRefused(error: unknown): boolean {
  const failure = error as ApiFailure | null;
  return !failure?.url && (failure?.success === false || !!failure?.error_description);
}

/** An answer that is a list under the field `list`. */
export interface ListAnswer<T> extends ApiResponse {
  list: T[];
}
