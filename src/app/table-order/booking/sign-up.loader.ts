/*
 * Fetches the data of the sign-up page and keeps it in a model that the page reads through a
 * signal. The loader gives its base class the steps: making an empty model, asking the backend,
 * and moving the answer's data into the model.
 */
import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { SignupPageAnswer, SignupPageData } from '../../backend/types/table';
import { FetchLoader } from '../../core/loader/data-loader';
import { LoadableModel } from '../../core/loader/loadable-model';
import type { LoaderRequest } from '../../core/loader/loader-request';

export class SignUpModel extends LoadableModel {
  /**
   * Empty until filled, so a reader finds an object at any time; offeredHours and offeredMinutes
   * then return empty lists.
   */
  readonly data = signal<SignupPageData>({});
}

/** What can be booked, and when. */
@Injectable({ providedIn: 'root' })
export class SignUpLoader extends FetchLoader<SignUpModel, void, SignupPageAnswer> {
  private readonly api = inject(ApiService);

  override resolve(): Promise<SignUpModel> {
    return this.load();
  }

  override createTarget(): SignUpModel {
    return new SignUpModel();
  }

  protected override fetch({
    isReloading,
  }: LoaderRequest<SignUpModel, void, SignupPageAnswer>): Promise<SignupPageAnswer> {
    return this.api.signupPage(isReloading);
  }

  override onFill(model: SignUpModel, { data }: SignupPageAnswer): void {
    model.data.set(data);
  }
}
