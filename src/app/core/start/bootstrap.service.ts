import { Injectable } from '@angular/core';
import { InitializableService } from '../../platform/initializable.service';

/**
 * Lets everyone wait for the end of the app's start without knowing who runs it:
 * the start-up service reports its outcome here.
 */
@Injectable({ providedIn: 'root' })
export class BootstrapService extends InitializableService {
  constructor() {
    super();
  }

  override doInit(): void {
    // Settled from outside.
  }

  settle(): void {
    this.initResolve();
  }

  fail(error: unknown): void {
    this.initReject(error);
  }
}
