import { inject, Injectable } from '@angular/core';
import { InitializableService } from '../../platform/initializable.service';
import { START_PARAMETER_PREFIX } from '../storage/storage-keys';
import { StorageService } from '../storage/storage.service';
import { dropFromAddress } from './start-address';
import { pageGlobals } from '../../platform/page-globals';

/** Parameters of the start address that are remembered for starts without any. */
interface EnvParams {
  /** Organization id. */
  o?: string;
  /** Session token. */
  t?: string;
  /** Address of the marketing tracker. */
  zentor_api_url?: string;
}

/** Another tab may still show a session that this one doesn't. */
const FORGET_MS = 7 * 24 * 60 * 60 * 1000;

/** Reads the start address's parameters before anything else runs: that is how the app is shown as a preview. */
@Injectable({ providedIn: 'root' })
export class PreviewContextService extends InitializableService {
  private readonly storage = inject(StorageService);

  readonly envParams: EnvParams = { o: '' };

  /** Everything in the start address's query, exactly as written there. */
  queryParams: ReadonlyMap<string, string | undefined> = new Map();

  constructor() {
    super();
  }

  override async doInit(): Promise<void> {
    await this.setEnvParams();
    this.initResolve();
  }

  async setEnvParams(): Promise<void> {
    this.setQueryParams();
    this.setMetaParams();
    await this.setOrganizationId();
    await this.setZentorApiUrl();
    await this.setToken();
  }

  /** Takes a parameter from the start address if that has any, else the one remembered. */
  async setEnvParam(key: keyof EnvParams): Promise<string | undefined> {
    if (location.search.length > 1) {
      this.envParams[key] = this.queryParams.get(key);
      await this.setToStorage(key, this.envParams[key]);
    } else {
      this.envParams[key] = await this.getFromStorage(key);
    }
    return this.envParams[key];
  }

  async getFromStorage(key: string): Promise<string> {
    const { value } = await this.storage.get(START_PARAMETER_PREFIX + key);
    return typeof value === 'string' ? value : '';
  }

  setToStorage(key: string, value: string | undefined): Promise<void> {
    const storedKey = START_PARAMETER_PREFIX + key;
    return value === undefined ? this.storage.remove(storedKey) : this.storage.set(storedKey, value);
  }

  /** Ends the preview's session: the next start uses the device's own token again. */
  removeToken(): Promise<void> {
    this.envParams.t = undefined;
    dropFromAddress((piece) => piece.split('=')[0] === 't');
    return this.setToStorage('t', undefined);
  }

  /**
   * A link to the public web build must not leave a guest in a stranger's session: there it lasts as long as
   * the address names it, and each tab keeps what belongs to its own buyer.
   */
  private async setToken(): Promise<void> {
    if (pageGlobals.WEB_MO) {
      const token = this.queryParams.get('t');
      this.envParams.t = token;
      this.storage.openDrawer(token && fingerprint(token));
      this.storage.emptyOtherDrawers(FORGET_MS);
      await this.setToStorage('t', undefined);
    } else {
      this.storage.openDrawer(await this.setEnvParam('t'));
      this.storage.emptyOtherDrawers();
    }
  }

  private setQueryParams(): void {
    const pieces = location.search.slice(1).split('&').filter(Boolean);
    this.queryParams = new Map(
      pieces.map((piece) => {
        const [key = '', value] = piece.split('=');
        return [key, value];
      }),
    );
  }

  private setMetaParams(): void {
    if (!pageGlobals.ENV || !pageGlobals.APP_VERSION) {
      pageGlobals.ENV = 'dev';
      pageGlobals.APP_VERSION = 'xxx';
    }
  }

  /** A start page without an organization takes it from the start address. */
  private async setOrganizationId(): Promise<void> {
    const { ORGANIZATION_ID, ORGANIZATIONS = '' } = pageGlobals;
    if (ORGANIZATION_ID && ORGANIZATIONS.length > '[]'.length) {
      return;
    }
    const id = (await this.setEnvParam('o')) ?? '';
    pageGlobals.ORGANIZATION_ID = id;
    pageGlobals.ORGANIZATIONS = JSON.stringify([{ id, name: 'Россия', countryCode: 'RU' }]);
  }

  /** In the public web build a link must not be able to send buyers' data to a stranger's tracker. */
  private async setZentorApiUrl(): Promise<void> {
    if (!pageGlobals.WEB_MO) {
      pageGlobals.ZENTOR_API_URL = await this.setEnvParam('zentor_api_url');
    }
  }
}

/** Tells sessions apart without giving their tokens away. */
function fingerprint(token: string): string {
  return [...token].reduce((sum, sign) => (Math.imul(sum, 31) + sign.charCodeAt(0)) >>> 0, 0).toString(36);
}
