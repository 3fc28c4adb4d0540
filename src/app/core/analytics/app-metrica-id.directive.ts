import { Directive, inject, input } from '@angular/core';

import { MetricaService } from './metrica.service';

/** Reports every tap on the element under the given name. */
@Directive({
  selector: '[appMetricaId]',
  host: { '(click)': 'report()' },
})
export class AppMetricaIdDirective {
  private readonly metrica = inject(MetricaService);

  readonly appMetricaId = input<string | null | undefined>('');

  protected report(): void {
    void this.metrica.event(this.appMetricaId() ?? '');
  }
}
