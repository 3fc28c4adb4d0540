import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { GroupTransitions, StatusData } from '../../backend/types/loyalty';
import { OrgService } from '../../core/org/org.service';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { DefaultProfileStatusModal } from './default-profile-status.modal';
import { OstravelProfileStatusModal } from './ostravel-profile-status.modal';
import { TillavoProfileStatusModal } from './tillavo-profile-status.modal';

/** The sheet about the buyer's status, drawn as the build's brand does. */
@Component({
  selector: 'app-profile-status-modal',
  imports: [
    DefaultProfileStatusModal,
    OstravelProfileStatusModal,
    ScrollModalDirective,
    TillavoProfileStatusModal,
  ],
  template: `
    <div class="modal-content-wrapper sheet-body" scrollModal>
      @if (org.isTillavo) {
        <kvr-tillavo-profile-status-modal
          [data]="statusData()"
          [statusDataInfo]="statusDataInfo()"
          [group]="currentGroup()"
          (close)="closeModal()"
        />
      } @else if (org.isOstravel) {
        <kvr-ostravel-profile-status-modal
          [data]="statusData()"
          [statusDataInfo]="statusDataInfo()"
          [group]="currentGroup()"
          (close)="closeModal()"
        />
      } @else {
        <kvr-default-profile-status-modal
          [data]="statusData()"
          [statusDataInfo]="statusDataInfo()"
          [group]="currentGroup()"
          (close)="closeModal()"
        />
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileStatusModal {
  protected readonly org = inject(OrgService);

  /** This sheet; the toolkit sets it. */
  modal!: HTMLIonModalElement;

  // The main page's answer may come without a record.
  readonly statusData = input({}, { transform: (record?: GroupTransitions | null) => record ?? {} });
  readonly statusDataInfo = input({}, { transform: (info?: Partial<StatusData> | null) => info ?? {} });
  /** Name of the buyer's group. */
  readonly currentGroup = input('');

  protected async closeModal(): Promise<void> {
    await this.modal.dismiss();
  }
}
