/*
 * Lays pictures side by side in a strip that scrolls sideways and snaps to one picture at a time,
 * with dots below when there is more than one. The first picture to load marks the whole strip as
 * loaded, and scrolling decides which dot is highlighted. Both facts are kept in signals, which is
 * how the template notices them under OnPush.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';

/**
 * One picture, or several to swipe through; grey until the first one has come. Backends style them by the names
 * of their classes, which `:where` lets win.
 */
@Component({
  selector: 'app-pictures',
  template: `
    <div class="strip" (scroll)="follow($event)">
      @for (picture of pictures(); track picture) {
        <span class="bg-img" [class.no-img]="!isLoaded()">
          <img
            class="dontShowImg"
            alt=""
            decoding="async"
            draggable="false"
            [attr.loading]="$first ? null : 'lazy'"
            [class.showImg]="isLoaded()"
            [src]="picture"
            (load)="isLoaded.set(true)"
          />
        </span>
      }
    </div>
    @if (pictures().length > 1) {
      <div class="dots" aria-hidden="true">
        @for (picture of pictures(); track picture) {
          <i [class.current]="$index === current()"></i>
        }
      </div>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      overflow: hidden;
    }

    .strip {
      position: absolute;
      inset: 0;
      display: flex;
      overflow-x: auto;
      scroll-snap-type: x mandatory;
      scrollbar-width: none;
      overscroll-behavior-x: contain;
    }

    :where(.bg-img) {
      flex: 0 0 100%;
      background: var(--c-sunken);
      scroll-snap-align: start;
      scroll-snap-stop: always;
    }

    :where(.dontShowImg) {
      width: 100%;
      height: 100%;
      object-fit: cover;
      opacity: 0;
      transition: opacity 0.2s;
    }

    :where(.showImg) {
      opacity: 1;
    }

    .dots {
      position: absolute;
      inset: auto 0 10px;
      display: flex;
      justify-content: center;
      gap: 6px;
      pointer-events: none;
    }

    i {
      width: 7px;
      height: 7px;
      border-radius: 50%;
      background: #fff;
      opacity: 0.55;
      box-shadow: 0 0 2px rgb(0 0 0 / 40%);
    }

    .current {
      opacity: 1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PicturesComponent {
  /**
   * Both loops track by the string itself, so the entries have to be distinct. An empty list draws
   * neither pictures nor dots.
   */
  readonly pictures = input.required<readonly string[]>();

  /**
   * One flag for the whole strip. It isn't put back when `pictures` changes, and a picture that
   * fails to load leaves it as it is.
   */
  protected readonly isLoaded = signal(false);
  protected readonly current = signal(0);

  /**
   * By default a picture is as wide as the strip, so the distance scrolled divided by the visible
   * width is its index: 600 px in a strip 390 px wide gives 1.54, rounded to 2. Thanks to the
   * rounding the dot moves on halfway through a swipe.
   */
  protected follow({ target }: Event): void {
    const { scrollLeft, clientWidth } = target as HTMLElement;
    this.current.set(Math.round(scrollLeft / clientWidth));
  }
}
