import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { Observable } from 'rxjs';
import { VariablesStateService } from './variables-state.service';

/** A text variable that follows later changes: `{{ key | var_text_reactive | async }}`. */
@Pipe({ name: 'var_text_reactive' })
export class VarTextReactivePipe implements PipeTransform {
  private readonly variables = inject(VariablesStateService);

  transform(key: string): Observable<string | undefined> {
    return this.variables.getReactiveVariable(key);
  }
}
