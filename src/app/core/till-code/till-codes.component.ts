import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The buyer's codes as the cashier reads, types or scans them. */
@Component({
  selector: 'app-till-codes',
  template: `
    @for (code of codes(); track $index) {
      @if (isNumberCodeTemplate(code)) {
        <div
          id="order-code-modal-page-number-code"
          class="content__code content__code_number"
          [style.--digits]="code.length"
        >
          {{ code }}
        </div>
      } @else {
        <div id="order-code-modal-page-template" class="content__code" [innerHTML]="code"></div>
      }
    }
  `,
  styleUrl: './till-codes.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TillCodesComponent {
  /** Digits, or the markup of a picture. */
  readonly codes = input.required<readonly string[]>();

  protected isNumberCodeTemplate(code: string): boolean {
    return !Number.isNaN(Number(code));
  }
}
