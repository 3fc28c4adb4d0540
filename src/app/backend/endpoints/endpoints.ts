import { inject } from '@angular/core';

import { InitializableService } from '../../platform/initializable.service';
import { PlatformService } from '../../platform/platform.service';
import { ApiHelperService } from '../api-helper.service';
import type { ApiResponse } from '../types/api-response';

/** What every theme of endpoints stands on. */
export abstract class Endpoints extends InitializableService {
  protected readonly helper = inject(ApiHelperService);
  protected readonly platform = inject(PlatformService);

  constructor() {
    super([inject(ApiHelperService), inject(PlatformService)]);
  }

  protected post<T extends ApiResponse>(path: string, request?: unknown): Promise<T> {
    return this.helper.post<T>(path, request);
  }

  /** Answered from the cache while the stored answer is fresh, unless `force` asks the backend. */
  protected cached<T extends ApiResponse>(path: string, requestData: unknown, force = false): Promise<T> {
    return this.helper.postCached<T>({ url: path, requestData, force });
  }

  /** As `cached`; the answer can also be read without a connection, whatever its age. */
  protected cachedForOffline<T extends ApiResponse>(
    path: string,
    requestData: unknown,
    force = false,
    isUsable?: (stored: T) => boolean,
  ): Promise<T> {
    return this.helper.postCached<T>({ url: path, requestData, force, setForOffline: true, isUsable });
  }
}
