import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import { SetModifiers } from './modifiers.actions';
import { MODIFIERS_STATE, type ModifiersInfo } from './modifiers.state';

/** Remembers what the modifiers of the products seen in this run are called. */
@Injectable({ providedIn: 'root' })
export class ModifiersStateService {
  private readonly store = inject(Store);
  private readonly state = this.store.selectSignal(MODIFIERS_STATE);

  getModifiers(): Record<string, ModifiersInfo> {
    return this.state().modifiers;
  }

  /** The first information about a product stays for the run. */
  setModifiers(productId: string, modifier: ModifiersInfo): void {
    if (!this.getModifiers()[productId]) {
      this.store.dispatch(new SetModifiers(productId, modifier));
    }
  }
}
