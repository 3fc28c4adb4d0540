import { inject, Injectable } from '@angular/core';
import { firstValueFrom, from, type Observable, timeout } from 'rxjs';
import { ApiHelperService } from '../backend/api-helper.service';
import { ApiSettingsService } from '../backend/api-settings.service';
import { HttpService } from '../backend/http.service';
import { CacheService } from '../core/storage/cache.service';

export interface StyleQueryAnswer {
  /** `value` is the JSON text of a style. */
  data: { style: { value: string } };
}

interface StyleQueryVariables {
  organizationId: string;
}

const QUERY = 'query Style($organizationId: ID!) { style(organizationId: $organizationId) { value } }';

/** Begins like the settings' own key, so that it outlives a sign-out as they do. */
const COPY_KEY = 'app-start_style';

/** The app doesn't open before it has a style, so a slow answer only counts for the next start. */
const PATIENCE_MS = 5000;

/** Asks for the organization's style on its own, for brands that keep it apart from the settings. */
@Injectable({ providedIn: 'root' })
export class StyleGql {
  private readonly http = inject(HttpService);
  private readonly apiSettings = inject(ApiSettingsService);
  private readonly helper = inject(ApiHelperService);
  private readonly cache = inject(CacheService);

  /**
   * The last run's style serves until `force` asks for a new one, so that a start needn't wait for
   * the network; it serves as well when the question fails.
   */
  fetch(variables: StyleQueryVariables, force = false): Observable<StyleQueryAnswer> {
    return from(this.answer(variables, force));
  }

  private async answer(variables: StyleQueryVariables, force: boolean): Promise<StyleQueryAnswer> {
    const stored = await this.cache.get(COPY_KEY);
    const copy = typeof stored === 'string' && (JSON.parse(stored) as StyleQueryAnswer);
    if (copy && !force) {
      return copy;
    }
    try {
      return await firstValueFrom(from(this.ask(variables)).pipe(timeout(PATIENCE_MS)));
    } catch (error) {
      if (copy) {
        return copy;
      }
      throw error;
    }
  }

  private async ask(variables: StyleQueryVariables): Promise<StyleQueryAnswer> {
    const answer = await this.http.post<StyleQueryAnswer>({
      url: `${this.apiSettings.getUrl()}graphql`,
      data: { query: QUERY, variables },
      headers: this.helper.getHttpHeaders(),
    });
    // A refusal comes with a status of success, too, and must not replace a good copy.
    JSON.parse(answer.data.style.value);
    void this.cache.set(COPY_KEY, answer);
    return answer;
  }
}
