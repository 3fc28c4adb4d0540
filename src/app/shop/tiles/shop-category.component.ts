/*
 * Draws one category as something to tap, and on a tap leaves for the category's external address
 * or for its product list. The category comes in as a required input; the name and the tap handler
 * read it at the moment of use, so a tile that is given another category follows it.
 */
import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { OrgService } from '../../core/org/org.service';
import { cutText } from '../../core/texts';
import { NoPictureComponent } from '../../core/ui/no-picture.component';
import type { Category } from '../category';
import { MenuPicturePipe } from '../menu-picture.pipe';
import { HighlightPipe } from './highlight.pipe';

/** A category of the menu: a line of a list, or a card with its picture. */
@Component({
  selector: 'app-shop-category[fromClassicMenu]',
  imports: [HighlightPipe, IonIcon, MenuPicturePipe, NoPictureComponent],
  templateUrl: './shop-category.component.html',
  styleUrl: './shop-category.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopCategoryComponent {
  private readonly nav = inject(NavService);

  readonly category = input.required<Category>();
  readonly customerType = input<string>();
  readonly search = input('');
  /**
   * With booleanAttribute the bare attribute in a template counts as true, and the text "false"
   * counts as false.
   */
  readonly isHeadCategory = input(false, { transform: booleanAttribute });
  /** At a table the lines have no arrow. */
  readonly isRegisteredDesk = input(false);

  protected readonly name = computed(() => cutText(this.category().name, 30));
  protected readonly hasNameCard = inject(OrgService).edition.hasCategoryNameCards;
  protected readonly icons = { forward: chevronForward };

  /**
   * Both fields are needed to go outside: a category flagged as external whose address is empty
   * still opens its product list by id. The await keeps the run pending until the navigation call
   * has settled.
   */
  protected readonly onClick = oneRun(async (): Promise<void> => {
    const { id, is_external_url, external_url } = this.category();
    await (is_external_url && external_url
      ? this.nav.externalUrl(external_url)
      : this.nav.shopProductList(id));
  });
}
