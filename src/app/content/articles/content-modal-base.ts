/*
 * Holds what article sheets share: it fetches the article by its id when the sheet starts and
 * derives the picture addresses, the video and the custom styles from that one signal. Until the
 * article arrives, or if it never does, the derived values fall back to a ratio of 1 and no
 * pictures. Subclasses supply the view.
 */
import { computed, Directive, inject, input, type OnInit, signal } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { ContentItem } from '../../backend/types/content';
import type { Id } from '../../backend/types/id';
import { ImageService } from '../../core/image.service';
import { InlineStyleBase } from '../../core/inline-style/inline-style-base';
import { fitVideo } from '../../core/markup/fit-video';
import type { ContentSheetAnswer } from '../../navigation/content-actions/content-actions';
import { NavigationActionService } from '../../navigation/navigation-action.service';
import { PlatformService } from '../../platform/platform.service';

/** An article in a sheet: it loads by itself, and shows a video in place of the pictures. */
@Directive()
export abstract class ContentModalBase extends InlineStyleBase implements OnInit {
  private readonly api = inject(ApiService);
  private readonly imageService = inject(ImageService);
  private readonly platform = inject(PlatformService);
  protected readonly actions = inject(NavigationActionService);

  readonly itemId = input<Id | null>();

  protected readonly data = signal<ContentItem | undefined>(undefined);
  protected readonly loading = signal(true);
  /**
   * A missing or zero ratio becomes 1, which also keeps the division for the picture height valid.
   */
  protected readonly ratio = computed(() => this.data()?.image_ratio || 1);

  /**
   * Pictures fill the platform's width: 390 wide at a ratio of 1.5 gives a height of 260. A
   * picture for which no address comes back is dropped, because flatMap flattens the empty array
   * away.
   */
  protected readonly images = computed(() => {
    const { width } = this.platform;
    const height = Math.round(width / this.ratio());
    return (this.data()?.images ?? []).flatMap(
      (url) => this.imageService.resizeCover({ url, width, height, coefficient: 2 }) ?? [],
    );
  });

  protected readonly videoUrl = computed(() =>
    fitVideo(this.data()?.video_url ?? '', this.platform.width, this.ratio()),
  );

  /**
   * Loading ends in every case, with an id or without and after a failure too. A failed request is
   * only logged, so a view tells it by loading being false while data is still undefined.
   */
  async ngOnInit(): Promise<void> {
    const id = this.itemId();
    this.loading.set(true);
    try {
      if (id) {
        this.data.set((await this.api.contentItem(id)).item);
      }
    } catch (error) {
      console.error('[ContentModal] article not loaded', error);
    }
    this.loading.set(false);
  }

  /** Closes the sheet in which this view stands. */
  async dismiss(answer?: ContentSheetAnswer): Promise<void> {
    // Looks up from the host element for the enclosing modal; outside one, nothing happens.
    await this.host.nativeElement.closest('ion-modal')?.dismiss(answer);
  }

  /**
   * Before the article is there both fields are undefined, and doAction is still called with them.
   */
  protected runAction(): void {
    const { button_action: action, button_action_param: action_param } = this.data() ?? {};
    this.actions.doAction({ action, action_param });
  }

  /**
   * Undefined until the article has loaded, so the styles can only come with it.
   */
  protected override inlineCss(): string | undefined {
    return this.data()?.custom_css;
  }
}
