import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import { ArticleComponent } from './article.component';
import { contextOf } from './content-context';
import { ContentModalBase } from './content-modal-base';

/** An article in a sheet, as Parnix shows it. */
@Component({
  selector: 'kvr-parnix-content-modal',
  imports: [ArticleComponent, LoadFailedComponent, LoadingComponent],
  template: `
    @if (loading()) {
      <app-loading class="loading" />
    } @else if (data(); as item) {
      <app-article
        [item]="item"
        [images]="images()"
        [video]="videoUrl()"
        [context]="context()"
        (action)="clickButton()"
      />
    } @else {
      <app-load-failed class="failed" (again)="ngOnInit()" />
    }
  `,
  styleUrl: './default-content.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ParnixContentModalComponent extends ContentModalBase {
  protected readonly context = computed(() => contextOf(this.data() ?? {}, 'parnix'));

  protected async clickButton(): Promise<void> {
    this.runAction();
    await this.dismiss();
  }
}
