/*
 * Lists the countries as buttons and emits the code of the one tapped; closing the list is left to
 * the parent. It is first rendered with no height and then given its full one.
 */
import { afterNextRender, ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import type { CountryInfo } from '../../backend/types/main-page';

/** The list of countries; slides open when it appears. */
@Component({
  selector: 'login-select',
  template: `
    <div class="countries" [style.height]="setHeight()">
      @for (country of countiesInfo(); track country.code) {
        <button type="button" class="country" (click)="select(country.code)">
          @if (country.image_url) {
            <img class="flag" alt="" [src]="country.image_url" />
          }
          <span>{{ country.name || country.code }}</span>
          <span class="muted">+ {{ country.phone_code }}</span>
        </button>
      }
    </div>
  `,
  styleUrl: './login-select.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginSelectComponent {
  readonly countiesInfo = input<readonly CountryInfo[]>([]);
  /** The chosen country's code. */
  readonly flagEmit = output<string>();

  private readonly isOpen = signal(false);

  constructor() {
    // The timer lets the render with height 0 finish first, so that there is a state to slide open
    // from.
    afterNextRender(() => setTimeout(() => this.isOpen.set(true)));
  }

  /** Four rows and the beginning of the fifth, which shows that there is more. */
  protected setHeight(): string {
    const count = this.countiesInfo().length;
    if (!this.isOpen() || !count) {
      return '0';
    }
    // Rows count as 50px each: three countries give 150px, four give 200px, and five or more stop
    // at 205px.
    return count > 4 ? '205px' : `${count * 50}px`;
  }

  protected select(code: string): void {
    this.flagEmit.emit(code);
  }
}
