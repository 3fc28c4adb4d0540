import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { Id } from '../../backend/types/id';
import { OrgService } from '../../core/org/org.service';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import type { ContentSheetAnswer } from '../../navigation/content-actions/content-actions';
import { DefaultContentModalComponent } from './default-content.modal';
import { ParnixContentModalComponent } from './parnix-content.modal';

/** The sheet with an article. Its answer tells that it closed to make way for another screen. */
@Component({
  selector: 'app-content-show-modal',
  imports: [DefaultContentModalComponent, ParnixContentModalComponent, ScrollModalDirective],
  template: `
    <div class="modal-content-wrapper" scrollModal>
      @if (isParnix) {
        <kvr-parnix-content-modal [itemId]="itemId()" />
      } @else {
        <kvr-default-content-modal [itemId]="itemId()" [ostravelDisableImg]="ostravelDisableImg()" />
      }
    </div>
  `,
  styles: `
    .modal-content-wrapper {
      flex: 1 1 auto;
      min-height: 0;
      overflow-y: auto;
      overscroll-behavior: contain;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentShowModal extends SheetBase<ContentSheetAnswer> {
  readonly itemId = input<Id | null>();
  /** Openers tell it; the answer serves them all alike. */
  readonly closeAll = input(false, { transform: booleanAttribute });
  readonly ostravelDisableImg = input(false, { transform: booleanAttribute });

  protected readonly isParnix = inject(OrgService).isParnix;
}
