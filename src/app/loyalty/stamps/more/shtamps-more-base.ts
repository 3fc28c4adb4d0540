import { computed, Directive, inject, input } from '@angular/core';
import { NavService } from '../../../core/nav/nav.service';
import { ModalCtrlService } from '../../../core/sheets/modal-ctrl.service';
import { VariablesStateService } from '../../../core/variables/variables-state.service';
import type { ShtampSalePointGroup } from '../stamps';

/** The sheet has room for the cards of so many sale points. */
const SHOWN_GROUPS = 3;

/** The stamp cards at length, one panel a sale point. */
@Directive()
export abstract class ShtampsMoreBase {
  private readonly modals = inject(ModalCtrlService);
  private readonly nav = inject(NavService);
  private readonly variables = inject(VariablesStateService);

  readonly title = input('');
  readonly data = input.required<readonly ShtampSalePointGroup[]>();

  protected readonly outputData = computed(() => this.data().slice(0, SHOWN_GROUPS));
  protected readonly listOfPlacesButtonText = computed(() =>
    this.variables.getVariable('shtamps.list-of-places.button'),
  );

  protected async onNearestClick(): Promise<void> {
    await this.nav.salePointList();
    await this.modals.closeModal(undefined, 'ShtampsMoreModal');
  }
}
