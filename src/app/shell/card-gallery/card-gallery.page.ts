/*
 * Shows the page with all cards in several frames side by side, so that each lays itself out for
 * its own width. The links put a name into the address, the router hands it to `content`, and the
 * frames' common address follows from it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { showOnTop } from './show-on-top';
import { contentName, CONTENTS } from './card-gallery-contents';

/** For developers: every brand's loyalty card, on three widths of screen. */
@Component({
  selector: 'app-card-gallery',
  template: `
    <nav>
      @for (name of contents; track name) {
        <a [class.chosen]="name === content()" [href]="'#/cards?content=' + name">{{ name }}</a>
      }
    </nav>
    <div class="screens">
      @for (width of widths; track width) {
        <iframe [title]="width + ' px'" [src]="address()" [style.width.px]="width"></iframe>
      }
    </div>
  `,
  styleUrl: './card-gallery.page.scss',
  host: { popover: 'manual' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardGalleryPage {
  private readonly sanitizer = inject(DomSanitizer);

  constructor() {
    showOnTop();
  }

  /** Which buyer the cards show: a key of `CONTENTS`. */
  readonly content = input(contentName(), { transform: contentName });

  protected readonly contents = Object.keys(CONTENTS);
  protected readonly widths = [320, 390, 768];
  /**
   * Angular refuses a plain text as a frame's source, hence the bypass. Being computed, the value
   * stays the same object until `content` changes, so the frames don't reload on other checks.
   */
  protected readonly address = computed(() =>
    this.sanitizer.bypassSecurityTrustResourceUrl(
      `${location.pathname}#/cards/all?content=${encodeURIComponent(this.content())}`,
    ),
  );
}
