import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { OrgService } from '../../../core/org/org.service';
import { ScrollModalDirective } from '../../../core/sheets/scroll-modal.directive';
import { FooterButtonComponent } from '../../../core/ui/footer-button.component';
import type { ShtampSalePointGroup } from '../stamps';
import { DefaultShtampsMoreModalComponent } from './default-shtamps-more-modal.component';
import { TillavoShtampsMoreModalComponent } from './tillavo-shtamps-more-modal.component';

/** The sheet that tells more about the buyer's stamp cards. */
@Component({
  selector: 'shtamps-more-modal',
  imports: [
    DefaultShtampsMoreModalComponent,
    FooterButtonComponent,
    ScrollModalDirective,
    TillavoShtampsMoreModalComponent,
  ],
  template: `
    <div class="sheet-body" scrollModal>
      @if (org.isTillavo) {
        <kvr-tillavo-shtamps-more-modal [title]="title()" [data]="data()" />
      } @else {
        <kvr-default-shtamps-more-modal [title]="title()" [data]="data()" />
      }
    </div>
    <app-footer-button (action)="closeModal()">Закрыть</app-footer-button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShtampsMoreModal {
  protected readonly org = inject(OrgService);

  /** This sheet; the toolkit sets it. */
  modal!: HTMLIonModalElement;

  readonly title = input('');
  readonly data = input.required<readonly ShtampSalePointGroup[]>();

  protected async closeModal(): Promise<void> {
    await this.modal.dismiss();
  }
}
