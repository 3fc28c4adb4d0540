import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

export type HttpHeaderMap = Record<string, string>;

/** JSON over HTTP. Anything but a readable answer with a 2xx status rejects with the HTTP failure. */
@Injectable({ providedIn: 'root' })
export class HttpService {
  private readonly http = inject(HttpClient);

  /** Without `data` the request has no body. */
  post<T>(request: { url: string; data?: unknown; headers?: HttpHeaderMap }): Promise<T> {
    const { url, data, headers } = request;
    return firstValueFrom(this.http.post<T>(url, data, { headers }));
  }

  get<T>({ url, headers }: { url: string; headers?: HttpHeaderMap }): Promise<T> {
    return firstValueFrom(this.http.get<T>(url, { headers }));
  }
}
