import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ImageService } from '../../core/image.service';
import { InlineStyleBase } from '../../core/inline-style/inline-style-base';
import { OrgService } from '../../core/org/org.service';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { NavigationActionService } from '../../navigation/navigation-action.service';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { ArticleComponent } from './article.component';
import { contextOf } from './content-context';
import type { ContentItemModel } from './content-item.loader';

/** An article as a page of its own. */
@Component({
  selector: 'app-content-show',
  imports: [ArticleComponent, BottomMenuComponent, IonContent, PageHeaderComponent],
  template: `
    <app-page-header back [title]="item().title ?? ''" />
    <ion-content>
      <app-article [item]="item()" [images]="images()" [context]="context()" (action)="clickButton()" />
    </ion-content>
    <app-bottom-menu />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentShowPage extends InlineStyleBase {
  private readonly imageService = inject(ImageService);
  private readonly actions = inject(NavigationActionService);
  private readonly org = inject(OrgService);

  readonly data = input.required<ContentItemModel>();

  protected readonly item = computed(() => this.data().item());
  protected readonly images = computed(() =>
    (this.item().images ?? []).flatMap(
      (url) => this.imageService.resizeCoverW({ url, coefficient: 2 }) ?? [],
    ),
  );
  protected readonly context = computed(() => contextOf(this.item(), this.org.isParnix ? 'parnix' : 'page'));

  protected clickButton(): void {
    const { button_action: action, button_action_param: action_param } = this.item();
    this.actions.doAction({ action, action_param });
  }

  protected override inlineCss(): string | undefined {
    return this.item().custom_css;
  }
}
