/*
 * Lists the buyer's presents from the shared `PresentService` and opens a chosen one in a sheet of
 * its own. The answer of that sheet steers this one: true closes the list with true as well, which
 * passes the signal on to whoever opened it. After a falsy answer the list stays open and the
 * presents are loaded again.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ImageService } from '../../core/image.service';
import { NavService } from '../../core/nav/nav.service';
import { oneRun } from '../../core/one-run';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { SheetBase } from '../../core/sheets/sheet-base';
import { cutText } from '../../core/texts';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import type { Present } from '../../ordering/presents/present';
import { PresentService } from '../../ordering/presents/present.service';

/** Longer names are cut; a tile has room for two lines. */
const NAME_LENGTH = 25;

/** The sheet with the buyer's presents; closes with true when one of them has led him on. */
@Component({
  selector: 'app-profile-present-modal',
  imports: [FooterButtonComponent, ScrollModalDirective],
  templateUrl: './present-list.modal.html',
  styleUrl: './present-list.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilePresentModal extends SheetBase<boolean> {
  private readonly nav = inject(NavService);
  private readonly images = inject(ImageService);
  protected readonly present = inject(PresentService);

  protected readonly cutName = (name: string | undefined): string => cutText(name, NAME_LENGTH);

  /**
   * Uses the first picture only. The result can be null, so the template has to cope with a
   * present that has no picture.
   */
  protected pictureOf({ images_url }: Present): string | null {
    return this.images.resizeCover({ url: images_url[0], width: 180, height: 120, coefficient: 2 });
  }

  protected readonly openItemModal = oneRun(async (present: Present): Promise<void> => {
    if (await this.nav.openModal('ProfilePresentItemModal', { present })) {
      await this.dismiss(true);
      return;
    }
    // Reached when the buyer came back without going on. A failed reload is only logged, so the
    // sheet stays open and the error doesn't reach the caller.
    try {
      await this.present.loadAndPreparePresentList();
    } catch (error) {
      console.error('[ProfilePresentModal] presents not available', error);
    }
  });
}
