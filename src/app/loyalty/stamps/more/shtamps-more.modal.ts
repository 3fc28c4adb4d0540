/*
 * Wraps the brand's form of the stamp details in a scrolling body with a close button below.
 * `ShtampsBlockBase` opens it by name with a title and the grouped cards, and both are handed on
 * unchanged to the form that `brandVariant` puts in place.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BrandVariantDirective } from '../../../core/org/brand-variant.directive';
import { ScrollModalDirective } from '../../../core/sheets/scroll-modal.directive';
import { FooterButtonComponent } from '../../../core/ui/footer-button.component';
import type { ShtampSalePointGroup } from '../stamps';
import { DefaultShtampsMoreModalComponent } from './default-shtamps-more-modal.component';
import { TillavoShtampsMoreModalComponent } from './tillavo-shtamps-more-modal.component';
import { SheetBase } from '../../../core/sheets/sheet-base';

/** The sheet that tells more about the buyer's stamp cards. */
@Component({
  selector: 'shtamps-more-modal',
  imports: [BrandVariantDirective, FooterButtonComponent, ScrollModalDirective],
  template: `
    <div class="sheet-body" scrollModal>
      <ng-container [brandVariant]="forms" [inputs]="{ title: title(), data: data() }" />
    </div>
    <app-footer-button (action)="dismiss()">Закрыть</app-footer-button>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShtampsMoreModal extends SheetBase {
  readonly title = input('');
  /**
   * Takes every group; the forms cut the list to the few they have room for.
   */
  readonly data = input.required<readonly ShtampSalePointGroup[]>();

  /**
   * Each form must extend `ShtampsMoreBase` or declare the same inputs, because `title` and `data`
   * are passed by name and the template can't check them against the class.
   */
  protected readonly forms = {
    default: DefaultShtampsMoreModalComponent,
    tillavo: TillavoShtampsMoreModalComponent,
  };
}
