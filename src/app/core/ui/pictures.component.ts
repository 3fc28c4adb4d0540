import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';

/** One picture, or several to swipe through; grey until the first one has come. */
@Component({
  selector: 'app-pictures',
  template: `
    <div class="strip" (scroll)="follow($event)">
      @for (picture of pictures(); track picture) {
        <img
          alt=""
          decoding="async"
          draggable="false"
          [attr.loading]="$first ? null : 'lazy'"
          [class.loaded]="isLoaded()"
          [src]="picture"
          (load)="isLoaded.set(true)"
        />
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
      background: var(--c-sunken);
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

    img {
      flex: 0 0 100%;
      width: 100%;
      height: 100%;
      object-fit: cover;
      opacity: 0;
      scroll-snap-align: start;
      scroll-snap-stop: always;
      transition: opacity 0.2s;
    }

    .loaded {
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
  readonly pictures = input.required<readonly string[]>();

  protected readonly isLoaded = signal(false);
  protected readonly current = signal(0);

  protected follow({ target }: Event): void {
    const { scrollLeft, clientWidth } = target as HTMLElement;
    this.current.set(Math.round(scrollLeft / clientWidth));
  }
}
