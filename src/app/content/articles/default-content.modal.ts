import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { AppMetricaIdDirective } from '../../core/analytics/app-metrica-id.directive';
import { LinkyHtmlExtPipe } from '../../core/pipes/linky-html-ext.pipe';
import { SafeHtmlPipe } from '../../core/pipes/safe-html.pipe';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import { PicturesComponent } from '../../core/ui/pictures.component';
import { ContentActionsDirective } from '../../navigation/content-actions/content-actions.directive';
import { contextOf } from './content-context';
import { ContentModalBase } from './content-modal-base';

/** An article in a sheet, as most brands show it. */
@Component({
  selector: 'kvr-default-content-modal',
  imports: [
    AppMetricaIdDirective,
    ContentActionsDirective,
    IonButton,
    LinkyHtmlExtPipe,
    LoadFailedComponent,
    LoadingComponent,
    PicturesComponent,
    SafeHtmlPipe,
  ],
  templateUrl: './default-content.modal.html',
  styleUrl: './default-content.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultContentModalComponent extends ContentModalBase {
  /** Hides the pictures: the list has shown them large already. */
  readonly ostravelDisableImg = input(false, { transform: booleanAttribute });

  protected readonly context = computed(() =>
    contextOf(this.data() ?? {}, 'sheet', (answer) => this.dismiss(answer)),
  );

  protected async clickButton(): Promise<void> {
    await this.dismiss('isActionAndCloseModals');
    this.runAction();
  }
}
