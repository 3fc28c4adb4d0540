/*
 * Shows a category's articles in the layout its id calls for and decides what a tap on one opens.
 * The loader's model brings the entries, while the id input drives the layout and the brand's
 * variants settle the look and the menu. A tap leads either to another category or to the
 * article's own sheet. For layouts that reveal their pictures together, the page counts finished
 * loads and also keeps a time limit.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward, newspaperOutline } from 'ionicons/icons';
import type { ContentListEntry } from '../../backend/types/content';
import { cssUrl } from '../../core/css-url';
import { ImageService } from '../../core/image.service';
import { NavService } from '../../core/nav/nav.service';
import { OrgService } from '../../core/org/org.service';
import { SafeHtmlPipe } from '../../core/pipes/safe-html.pipe';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { BottomMenuComponent } from '../../navigation/bottom-menu/bottom-menu.component';
import { PageHeaderComponent } from '../../navigation/page-header/page-header.component';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { PlatformService } from '../../platform/platform.service';
import { layoutOf, OPENING_MENUS, sectionBehind, TILE_LOOKS } from './content-layout';
import type { ContentListModel } from './content-list.loader';

/** The rows' pictures appear together, but wait no longer than this for the last one. */
const LONGEST_WAIT_MS = 3000;

/** The articles of a category: news, offers, or a menu that a brand has written as articles. */
@Component({
  selector: 'app-content-list',
  imports: [BottomMenuComponent, EmptyStateComponent, IonContent, IonIcon, PageHeaderComponent, SafeHtmlPipe],
  templateUrl: './content-list.page.html',
  styleUrl: './content-list.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentListPage {
  private readonly nav = inject(NavService);
  private readonly images = inject(ImageService);
  private readonly platform = inject(PlatformService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly org = inject(OrgService);

  /** The category. */
  readonly id = input.required<string>();
  readonly data = input.required<ContentListModel>();

  /**
   * Follows the id, while the tile look below depends only on the brand and is read once.
   */
  protected readonly layout = computed(() => layoutOf(this.id()));
  protected readonly tileLook = this.org.variant(TILE_LOOKS);
  protected readonly isHorizontal = inject(ShopSettingsStore).is_inverted_materials_list;
  protected readonly arePicturesShown = signal(false);
  /**
   * A plain number is enough: it is private to the class, and only arePicturesShown has to update
   * the view.
   */
  private loadedPictures = 0;

  protected readonly icons = { chevronForward, newspaperOutline };

  /**
   * An article that stands for a section of the brand's menu opens that section as a category and
   * is not shown itself. With no menu for the brand, or no match in it, the article opens in a
   * modal; from tall tiles the flag ostravelDisableImg goes along.
   */
  protected async goToItem({ id: itemId = '' }: ContentListEntry): Promise<void> {
    const section = sectionBehind(this.org.variant(OPENING_MENUS), itemId);
    if (section) {
      await this.nav.contentList(section);
    } else {
      const ostravelDisableImg = this.layout() === 'tallTiles';
      await this.nav.openModal('ContentShowModal', { itemId, ostravelDisableImg });
    }
  }

  /**
   * Two square tiles share the screen's width, so a width of 390 asks for a cover of 195 by 195.
   */
  protected tilePicture(url: string): string {
    const side = this.platform.width / 2;
    return cssUrl(this.images.resizeCover({ url, width: side, height: side, coefficient: 2 }) ?? '');
  }

  /**
   * Counts one finished picture per article. With five articles the first load starts the timer
   * and the fifth shows them all, unless the timer has done so already. With one article the first
   * test matches at once and no timer is needed.
   */
  protected onFinishLoad(): void {
    this.loadedPictures++;
    if (this.loadedPictures === this.data().list().length) {
      this.arePicturesShown.set(true);
    } else if (this.loadedPictures === 1) {
      const timer = setTimeout(() => this.arePicturesShown.set(true), LONGEST_WAIT_MS);
      // Leaving the page early cancels the timer, so it does not fire for a destroyed page.
      this.destroyRef.onDestroy(() => clearTimeout(timer));
    }
  }
}
