import { newestOnly } from '../newest-only';
import type { LoaderRequest } from './loader-request';

/** What a page shows, filled before the page opens and refilled in place; its fields are signals. */
export abstract class LoadableModel {
  /** Runs after every fill. */
  onLoadCallback?(model: this): void;

  readonly beginLoading = newestOnly();

  private loader?: Pick<LoaderRequest, 'reload'>;

  setLoader(request: Pick<LoaderRequest, 'reload'>): void {
    this.loader = request;
  }

  /** Asks for newer data, quietly where nobody has called for it; null when the model was never filled. */
  reload(isQuiet = false): Promise<this | null> {
    return (this.loader?.reload(isQuiet) ?? Promise.resolve(null)) as Promise<this | null>;
  }

  /** Calls back after every fill, and at once when the model is filled already. */
  onLoad(callback: (model: this) => void): void {
    this.onLoadCallback = callback;
    if (this.loader) {
      callback(this);
    }
  }
}
