/*
 * Shows the buyer's saved bank cards and lets him add or delete them. `SavedItems` holds the list
 * and runs the deletion, while `SavedListComponent` draws it and reports taps back. After either
 * change the cards are loaded again, both here and in the store that ordering uses. Deleting the
 * card chosen in the cart also clears that choice.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ApiService } from '../../backend/api.service';
import type { AcquiringCard } from '../../backend/types/card';
import { sameId } from '../../backend/types/id';
import { CardBrandComponent } from '../../core/controls/card-brand.component';
import { AcquiringCardsStore } from '../../ordering/cards/acquiring-cards.store';
import { inGroups } from '../../ordering/cards/card-names';
import { NewCardService } from '../../ordering/cards/new-card.service';
import { CartStore } from '../../ordering/cart/cart.store';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { SavedItems } from './saved-items';
import { SavedListComponent } from './saved-list.component';

/** The buyer's bank cards. With some banks a card can only be saved while an order is being paid. */
@Component({
  selector: 'app-card-list',
  imports: [CardBrandComponent, SavedListComponent],
  template: `
    <app-saved-list
      emptyText="Вы еще не добавляли банковские карты для оплаты"
      [addText]="shopSettings.isAcquiringSber() ? undefined : 'Добавить карту'"
      [emptyHint]="
        shopSettings.isAcquiringSber()
          ? 'Чтобы добавить карту, сохраните ее в процессе оплаты заказа.'
          : undefined
      "
      [items]="saved"
      [nameOf]="numberOf"
      (added)="addCard()"
      (deleted)="deleteCard($event)"
    >
      <ng-template let-card>
        <app-card-brand [cardType]="card.card_type" />
        <span class="number">{{ numberOf(card) }}</span>
      </ng-template>
    </app-saved-list>
  `,
  styles: `
    .number {
      font-variant-numeric: tabular-nums;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardListComponent {
  private readonly api = inject(ApiService);
  private readonly cart = inject(CartStore);
  private readonly acquiringCards = inject(AcquiringCardsStore);
  private readonly newCard = inject(NewCardService);
  protected readonly shopSettings = inject(ShopSettingsStore);

  /**
   * Created in a field initialiser, so it is built within Angular's injection context, as its test
   * also arranges.
   */
  protected readonly saved = new SavedItems(async () => (await this.api.loadAcquiringCard({}, true)).data);

  /**
   * Serves as the visible number and as the name in the label of the delete button, so both read
   * the same.
   */
  protected readonly numberOf = ({ card_number }: AcquiringCard): string => inGroups(card_number);

  /**
   * The lists are renewed only when `add` reports success; otherwise the shown cards stay as they
   * are.
   */
  protected async addCard(): Promise<void> {
    if (await this.newCard.add()) {
      await this.reload();
    }
  }

  protected async deleteCard({ id }: AcquiringCard): Promise<void> {
    // The reload is part of the callback, so the card keeps its spinner until the list has been
    // asked for again. If the callback throws, `SavedItems` fetches the list to see whether the
    // card is gone after all.
    const isGone = await this.saved.delete(id, async () => {
      await this.api.deleteAcquiringCard({ card_id: id });
      await this.reload();
    });
    // A tap that was ignored or a deletion that failed gives false and leaves the cart alone.
    // Without this step the cart would keep pointing to a deleted card.
    if (isGone && sameId(id, this.cart.acquiringCardId())) {
      this.cart.setAcquiringCardId(null);
    }
  }

  private async reload(): Promise<void> {
    // Not awaited: the list on this page doesn't wait for the ordering store.
    void this.acquiringCards.load(true, true);
    await this.saved.load();
  }
}
