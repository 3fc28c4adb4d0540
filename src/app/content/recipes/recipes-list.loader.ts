import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { RecipesAnswer } from '../../backend/types/content';
import { FetchLoader } from '../../core/loader/data-loader';
import { LoadableModel } from '../../core/loader/loadable-model';

/** The buyer's recipe cards. */
export class RecipesListModel extends LoadableModel {
  readonly list = signal<RecipesAnswer['list']>([]);
}

@Injectable({ providedIn: 'root' })
export class RecipesListLoader extends FetchLoader<RecipesListModel, void, RecipesAnswer> {
  private readonly api = inject(ApiService);

  override resolve(): Promise<RecipesListModel> {
    return this.load();
  }

  override createTarget(): RecipesListModel {
    return new RecipesListModel();
  }

  protected override fetch(): Promise<RecipesAnswer> {
    return this.api.recipesList();
  }

  override onFill(model: RecipesListModel, { list }: RecipesAnswer): void {
    model.list.set(list);
  }
}
