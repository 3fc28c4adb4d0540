import type { LoadableModel } from './loadable-model';

/** One load of one page model: fetches the answer, fills the model and settles its promise. */
export class LoaderRequest<M extends LoadableModel = LoadableModel, P = unknown, A = unknown> {
  /** Fulfilled with the filled model, or rejected with the failure. */
  readonly promise: Promise<M>;

  private fulfil!: (model: M) => void;
  private fail!: (error: unknown) => void;
  private readonly isNewest: () => boolean;

  constructor(
    readonly target: M,
    private readonly loaderParams: P,
    private readonly reloadMode: boolean,
    private readonly onLoad: (request: LoaderRequest<M, P, A>) => unknown,
    private readonly onFill: (model: M, answer: A) => void,
    /** Whether nobody has asked for it, so that nobody is told of a failure. */
    readonly isQuiet = false,
  ) {
    this.promise = new Promise<M>((fulfil, fail) => {
      this.fulfil = fulfil;
      this.fail = fail;
    });
    this.isNewest = target.beginLoading();
    onLoad(this);
  }

  /** Whether the page is there already and asks for newer data. */
  get isReloading(): boolean {
    return this.reloadMode;
  }

  get params(): P {
    return this.loaderParams;
  }

  /** An answer that a newer load has overtaken leaves the model as it is. */
  resolve(answer: A): void {
    if (this.isNewest()) {
      this.onFill(this.target, answer);
      this.target.setLoader(this);
      this.target.onLoadCallback?.(this.target);
    }
    this.fulfil(this.target);
  }

  reject(error: unknown): void {
    this.fail(error);
  }

  /** Loads the same model again, with the same parameters. */
  reload(isQuiet = false): Promise<M> {
    return new LoaderRequest(this.target, this.loaderParams, true, this.onLoad, this.onFill, isQuiet).promise;
  }
}
