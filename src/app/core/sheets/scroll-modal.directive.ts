import { Directive, inject } from '@angular/core';
import { ModalCtrlService } from './modal-ctrl.service';

/** On a sheet's scrolling wrapper: a swipe closes the sheet only while the content is at the top. */
@Directive({
  selector: '[scrollModal]',
  host: { '(scroll)': 'modals.setScrollCanDismiss($event)' },
})
export class ScrollModalDirective {
  protected readonly modals = inject(ModalCtrlService);
}
