import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, type Observable, timeout } from 'rxjs';

/** A web view would wait for minutes, with the buyer before a spinner. */
const PATIENCE_MS = 60_000;

export interface HttpRequest {
  url: string;
  /** Without it the request has no body. */
  data?: unknown;
  headers?: HttpHeaderMap;
  /** After so many milliseconds without an answer the request is taken back. */
  patience?: number;
}

export type HttpHeaderMap = Record<string, string>;

/** JSON over HTTP. Anything but a readable answer with a 2xx status rejects, and so does none in time. */
@Injectable({ providedIn: 'root' })
export class HttpService {
  private readonly http = inject(HttpClient);

  post<T>({ url, data, headers, patience }: HttpRequest): Promise<T> {
    return this.answer(this.http.post<T>(url, data, { headers }), patience);
  }

  get<T>({ url, headers }: Omit<HttpRequest, 'data'>): Promise<T> {
    return this.answer(this.http.get<T>(url, { headers }));
  }

  private answer<T>(request: Observable<T>, patience = PATIENCE_MS): Promise<T> {
    return firstValueFrom(request.pipe(timeout(patience)));
  }
}
