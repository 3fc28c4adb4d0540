/** Anything that callers may have to wait for. */
export interface Readiness {
  ready(): Promise<unknown>;
}

const PATIENCE_MS = 10_000;

/**
 * Base of services that finish starting after their creation. They name the services they wait for
 * (`super([inject(A), inject(B)])`) and do their own start in `doInit`.
 */
export abstract class InitializableService implements Readiness {
  private settled?: 'resolved' | 'rejected';
  private resolveInit!: () => void;
  private rejectInit!: (error: unknown) => void;

  private readonly settling = new Promise<void>((resolve, reject) => {
    this.resolveInit = resolve;
    this.rejectInit = reject;
  });

  constructor(waitFor?: readonly Readiness[]) {
    if (waitFor) {
      // A service that failed has told so itself; those behind it just never start.
      void Promise.all(waitFor.map((service) => service.ready())).then(
        () => this.doInit(),
        () => undefined,
      );
    } else {
      setTimeout(() => void this.doInit());
    }
    setTimeout(() => this.reportDelay(), PATIENCE_MS);
  }

  /** Resolves once the service can be used. */
  ready(callback?: () => void): Promise<void> {
    if (callback) {
      void this.settling.then(callback, () => undefined);
    }
    return this.settling;
  }

  /** The service's own start; ends with `initResolve` or `initReject`. */
  doInit(): unknown {
    return this.initResolve();
  }

  protected initResolve(): void {
    this.settled ??= 'resolved';
    this.resolveInit();
  }

  protected initReject(error: unknown): void {
    this.settled ??= 'rejected';
    this.rejectInit(error);
  }

  private reportDelay(): void {
    if (this.settled !== 'resolved') {
      // The service itself comes along, because builds shorten the names of classes.
      console.log(`${this.constructor.name} init ${this.settled ?? 'wait'}`, this);
    }
  }
}
