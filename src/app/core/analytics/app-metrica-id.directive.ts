import { Directive, inject, Injector, input } from '@angular/core';

import { MetricaService } from './metrica.service';

/** Reports every tap on the element under the given name. */
@Directive({
  selector: '[appMetricaId]',
  host: { '(click)': 'report()' },
})
export class AppMetricaIdDirective {
  /** Nobody has tapped yet when the first page is drawn. */
  private readonly injector = inject(Injector);

  readonly appMetricaId = input<string | null | undefined>('');

  protected report(): void {
    void this.injector.get(MetricaService).event(this.appMetricaId() ?? '');
  }
}
