import { Directive, inject, input } from '@angular/core';
import { ContentActionsService } from './content-actions.service';
import type { ContentContext } from './content-actions';

/** On the element around a backend text: makes the buttons in it work. */
@Directive({
  selector: '[contentActions]',
  host: { '(click)': 'run($event)' },
})
export class ContentActionsDirective {
  private readonly actions = inject(ContentActionsService);

  readonly contentActions = input.required<ContentContext>();

  protected run({ target }: Event): void {
    void this.actions.run(target as Element, this.contentActions());
  }
}
