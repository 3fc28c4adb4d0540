import { inject, Injectable } from '@angular/core';

import { BACKEND } from '../../editions/hosts';
import { pageGlobals } from '../platform/page-globals';
import { PreviewContextService } from '../core/start/preview-context.service';
import { START_PARAMETER_PREFIX } from '../core/storage/storage-keys';
import { StorageService } from '../core/storage/storage.service';
import { PlatformService } from '../platform/platform.service';

type AddressKey = keyof typeof BACKEND;

const PROTOCOL = /^https?$/;
/** Behind anything else, such as "1@thief.example", the host would be a name and this the server. */
const PORT = /^\d+$/;
const FORMS: Partial<Record<AddressKey, RegExp>> = { p: PROTOCOL, defp: PROTOCOL, port: PORT, defport: PORT };

interface ServerAddress {
  protocol: string;
  host: string;
  port: string | null;
}

/** Where the backend is: told by the start address, the build or an earlier start. */
@Injectable({ providedIn: 'root' })
export class ApiSettingsService {
  private readonly preview = inject(PreviewContextService);
  private readonly storage = inject(StorageService);
  private readonly platform = inject(PlatformService);

  private current: ServerAddress = { protocol: '', host: '', port: null };
  private default: ServerAddress = { protocol: '', host: '', port: null };

  async prepareApiSettings(): Promise<void> {
    await this.preview.ready();
    const protocol = await this.settle('p');
    const defaultProtocol = await this.settle('defp');
    const host = await this.settle('h');
    const defaultHost = await this.settle('defh');
    const port = await this.settle('port');
    const defaultPort = await this.settle('defport');
    this.current = { protocol, host, port: port || null };
    this.default = { protocol: defaultProtocol, host: defaultHost, port: defaultPort || null };
  }

  /** Ends with a slash, ready for an endpoint's path. */
  getUrl(): string {
    const isToldByPage = this.platform.isFromLocalWeb || pageGlobals.LIVERELOAD;
    return isToldByPage ? (pageGlobals.API_URL ?? '') : print(this.current);
  }

  getDefaultUrl(): string {
    return this.platform.isFromLocalWeb ? (pageGlobals.DEFAULT_API_URL ?? '') : print(this.default);
  }

  private async settle(key: AddressKey): Promise<string> {
    const storedKey = START_PARAMETER_PREFIX + key;
    const given = this.fromStartAddress(key) || BACKEND[key];
    // A link must not cut the public web build off from its backend for longer than it is open.
    if (pageGlobals.WEB_MO && key === 'port') {
      await this.storage.remove(storedKey);
      return given ?? '';
    }
    if (given) {
      await this.storage.set(storedKey, given);
      return given;
    }
    const { value } = await this.storage.get(storedKey);
    return typeof value === 'string' ? value : '';
  }

  private fromStartAddress(key: AddressKey): string | undefined {
    // A link must not be able to send buyers of the public web build to a stranger's server.
    if (pageGlobals.WEB_MO && (key === 'p' || key === 'h')) {
      return undefined;
    }
    const value = this.preview.queryParams.get(key);
    const form = FORMS[key];
    return form && !form.test(value ?? '') ? undefined : value;
  }
}

function print({ protocol, host, port }: ServerAddress): string {
  return `${protocol}://${host}${port ? `:${port}` : ''}/`;
}
