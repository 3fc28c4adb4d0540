import { inject, Injectable } from '@angular/core';
import { MetricaService } from '../../core/analytics/metrica.service';

/** Told when a telephone number in a backend text is tapped; the link dials by itself. */
@Injectable({ providedIn: 'root' })
export class CustomContentService {
  private readonly metrica = inject(MetricaService);

  clickTelephone(): void {
    void this.metrica.event('Звонок из описания');
  }
}
