/*
 * Draws one article from its inputs and loads nothing itself. The markup takes the first that
 * applies: a video, a gallery for two or more pictures, a single picture, or no picture block. The
 * button appears only when the article has both a text and an action for it, and a tap is merely
 * passed up, so the parent decides what to run.
 */
import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { ContentItem } from '../../backend/types/content';
import { LinkyHtmlExtPipe } from '../../core/pipes/linky-html-ext.pipe';
import { SafeHtmlPipe } from '../../core/pipes/safe-html.pipe';
import { PicturesComponent } from '../../core/ui/pictures.component';
import { ContentActionsDirective } from '../../navigation/content-actions/content-actions.directive';
import type { ContentContext } from '../../navigation/content-actions/content-actions';

/** An article: pictures or a video, the text and its button. Backends style it by the names of its classes. */
@Component({
  selector: 'app-article',
  imports: [ContentActionsDirective, IonButton, LinkyHtmlExtPipe, PicturesComponent, SafeHtmlPipe],
  template: `
    <div [contentActions]="context()">
      @if (video()) {
        <div class="image-block" [innerHTML]="video() | safeHtml"></div>
      } @else if (images().length > 1) {
        <app-pictures
          class="image-block"
          [pictures]="images()"
          [style.aspect-ratio]="item().image_ratio || 1.5"
        />
      } @else if (images().length) {
        <div class="image-block">
          <div class="bg-img">
            <img
              class="dontShowImg"
              alt=""
              [class.showImg]="imgWasLoad()"
              [src]="images()[0]"
              [style.aspect-ratio]="'auto ' + (item().image_ratio || 1.5)"
              (load)="imgWasLoad.set(true)"
            />
          </div>
        </div>
      }
      <div class="content-item">
        <div class="content-item-block">
          @if (item().show_title) {
            <h2 class="content-item-title">{{ item().title }}</h2>
          }
          <div class="content-item-text" [innerHTML]="item().text | linkyHtmlExt"></div>
        </div>
      </div>
      @if (item().button_text && item().button_action) {
        <div class="content-action">
          <ion-button id="content-button" expand="block" (click)="action.emit()">{{
            item().button_text
          }}</ion-button>
        </div>
      }
    </div>
  `,
  styleUrl: './article.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ArticleComponent {
  /**
   * May be partial, even an empty object while the article is loading: a missing picture ratio
   * falls back to 1.5, and the title and button are left out.
   */
  readonly item = input.required<Partial<ContentItem>>();
  /**
   * The addresses are used as they come, and the pictures listed in the item itself are not read
   * here, so the parent has to size and pass them.
   */
  readonly images = input.required<readonly string[]>();
  /**
   * Markup to insert, not an address. Left empty, it lets the pictures show.
   */
  readonly video = input('');
  /**
   * Goes to the directive around the whole article, which therefore also covers links and buttons
   * inside the text.
   */
  readonly context = input.required<ContentContext>();
  /** The article's button was tapped. */
  readonly action = output<void>();

  /**
   * Turned on by the load event of the single picture to add its showImg class; the gallery does
   * not use it.
   */
  protected readonly imgWasLoad = signal(false);
}
