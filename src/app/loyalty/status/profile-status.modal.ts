/*
 * Wraps the brand's form of the status sheet in a scrolling body. The inputs are cleaned of null
 * here and handed on under the names the forms use, and a form's `close` event comes back to
 * dismiss the sheet.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { GroupTransitions, StatusData } from '../../backend/types/loyalty';
import { BrandVariantDirective } from '../../core/org/brand-variant.directive';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { DefaultProfileStatusModal } from './default-profile-status.modal';
import { OstravelProfileStatusModal } from './ostravel-profile-status.modal';
import { TillavoProfileStatusModal } from './tillavo-profile-status.modal';
import { SheetBase } from '../../core/sheets/sheet-base';

/** The sheet about the buyer's status, drawn as the build's brand does. */
@Component({
  selector: 'app-profile-status-modal',
  imports: [BrandVariantDirective, ScrollModalDirective],
  template: `
    <div class="modal-content-wrapper sheet-body" scrollModal>
      <ng-container
        [brandVariant]="forms"
        [inputs]="{ data: statusData(), statusDataInfo: statusDataInfo(), group: currentGroup() }"
        [events]="{ close: closeModal }"
      />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileStatusModal extends SheetBase {
  // The main page's answer may come without a record.
  readonly statusData = input({}, { transform: (record?: GroupTransitions | null) => record ?? {} });
  /**
   * An input's default doesn't replace a null that is passed in, so the transform does; the forms
   * destructure this value and would throw on null.
   */
  readonly statusDataInfo = input({}, { transform: (info?: Partial<StatusData> | null) => info ?? {} });
  /** Name of the buyer's group. */
  readonly currentGroup = input('');

  /**
   * The keys are edition names, and `default` serves when no brand is set. Each form must accept
   * the same inputs and emit `close`.
   */
  protected readonly forms = {
    default: DefaultProfileStatusModal,
    tillavo: TillavoProfileStatusModal,
    ostravel: OstravelProfileStatusModal,
  };

  /**
   * An arrow function, because the template passes it on as a value and `this` must still be the
   * sheet when it is called.
   */
  protected readonly closeModal = (): Promise<void> => this.dismiss();
}
