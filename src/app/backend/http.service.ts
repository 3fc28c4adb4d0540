import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom, type Observable, timeout } from 'rxjs';

/** A web view would wait for minutes, with the buyer before a spinner. */
const PATIENCE_MS = 60_000;

export type HttpHeaderMap = Record<string, string>;

/** JSON over HTTP. Anything but a readable answer with a 2xx status rejects, and so does none in time. */
@Injectable({ providedIn: 'root' })
export class HttpService {
  private readonly http = inject(HttpClient);

  /** Without `data` the request has no body. */
  post<T>(request: { url: string; data?: unknown; headers?: HttpHeaderMap }): Promise<T> {
    const { url, data, headers } = request;
    return this.answer(this.http.post<T>(url, data, { headers }));
  }

  get<T>({ url, headers }: { url: string; headers?: HttpHeaderMap }): Promise<T> {
    return this.answer(this.http.get<T>(url, { headers }));
  }

  private answer<T>(request: Observable<T>): Promise<T> {
    return firstValueFrom(request.pipe(timeout(PATIENCE_MS)));
  }
}
