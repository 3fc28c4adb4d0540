import { ChangeDetectionStrategy, Component, output, ViewEncapsulation } from '@angular/core';

/** Over the camera's picture: where the code belongs, and the way back. The app itself is out of sight meanwhile. */
@Component({
  selector: 'app-scan-frame',
  template: `
    <div class="scan-box"><div class="scan-box__line"></div></div>
    <button type="button" class="scan-box__close-button" (click)="canceled.emit()">Отмена</button>
  `,
  styleUrl: './scan-frame.component.scss',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScanFrameComponent {
  readonly canceled = output<void>();
}
