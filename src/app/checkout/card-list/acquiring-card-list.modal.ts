import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  signal,
} from '@angular/core';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { IonIcon } from '@ionic/angular/ion-icon';
import { cardOutline } from 'ionicons/icons';
import { ApiService } from '../../backend/api.service';
import type { AcquiringCard } from '../../backend/types/card';
import { ArrowKeysDirective } from '../../core/controls/arrow-keys.directive';
import { CartStore } from '../../ordering/cart/cart.store';
import { AlertService } from '../../core/alert/alert.service';
import { AcquiringCardsStore } from '../../ordering/cards/acquiring-cards.store';
import { inGroups } from '../../ordering/cards/card-names';
import { NewCardService } from '../../ordering/cards/new-card.service';
import { CardBrandComponent } from '../../core/controls/card-brand.component';
import { oneRun } from '../../core/one-run';
import { ScrollModalDirective } from '../../core/sheets/scroll-modal.directive';
import { sameId, type Id } from '../../backend/types/id';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { SheetHeaderComponent } from '../../core/ui/sheet-header.component';
import { SheetBase } from '../../core/sheets/sheet-base';

/** The sheet where a buyer chooses the bank card to pay with: a saved one or another. */
@Component({
  selector: 'app-acquiring-card-list-page',
  imports: [
    ArrowKeysDirective,
    CardBrandComponent,
    FooterButtonComponent,
    IonCheckbox,
    IonIcon,
    ScrollModalDirective,
    SheetHeaderComponent,
  ],
  templateUrl: './acquiring-card-list.modal.html',
  styleUrl: './acquiring-card-list.modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AcquiringCardListModal extends SheetBase<boolean> implements OnInit {
  private readonly api = inject(ApiService);
  private readonly alerts = inject(AlertService);
  private readonly newCard = inject(NewCardService);
  private readonly shopSettings = inject(ShopSettingsStore);
  protected readonly cart = inject(CartStore);

  /** Whether a tap chooses a saved card. */
  readonly selectMode = input(false, { transform: booleanAttribute });
  /** Offers only cards that can be charged without the buyer. */
  readonly onlyRecurrent = input<boolean>();
  /** Whether the sheet that shows the code for the till has opened this one. */
  readonly fromOrderPage = input(false, { transform: booleanAttribute });
  readonly selectedCardId = input<Id | null>();

  /** At first the cards known already, so that the sheet opens at its full height. */
  readonly cardList = signal<readonly AcquiringCard[]>(inject(AcquiringCardsStore).list());

  /** Whether another card than the saved ones is the chosen way. */
  readonly isNewCardMethod = computed(
    () => !this.cart.acquiringCardId() && this.cart.getIsNewCardInfo().isActive,
  );
  readonly isBindCard = computed(() => this.cart.getIsNewCardInfo().isBind);

  protected readonly cardIcon = cardOutline;
  protected readonly inGroups = inGroups;

  async ngOnInit(): Promise<void> {
    if (!this.cart.acquiringCardId()) {
      this.cart.setActiveValueForNewCard(true);
    }
    await this.loadCards();
  }

  protected isChosen({ id }: AcquiringCard): boolean {
    return sameId(id, this.cart.acquiringCardId());
  }

  protected chooseCard({ id }: AcquiringCard): void {
    if (this.selectMode()) {
      this.cart.setActiveValueForNewCard(false);
      this.cart.setAcquiringCardId(id);
    }
  }

  protected chooseNewCard(): void {
    this.cart.setActiveValueForNewCard(true);
    this.cart.setAcquiringCardId(null);
  }

  protected toggleSaving(): void {
    if (this.isNewCardMethod()) {
      this.cart.changeBindValueForNewCard();
    }
  }

  /** Closes with whether a card payment is set up; a card to be saved is entered first where the bank wants that. */
  protected readonly apply = oneRun(async () => {
    if (this.shopSettings.isAcquiringSber() || !this.isNewCardMethod() || !this.isBindCard()) {
      await this.dismiss(!!this.cart.acquiringCardId() || this.isNewCardMethod());
      return;
    }
    const known = new Set(this.cardList().map(({ id }) => id));
    if (await this.newCard.add()) {
      await this.loadCards();
    }
    if (this.fromOrderPage()) {
      await this.dismiss();
      return;
    }
    // Else the next "Применить" would save a card again.
    const [saved, another] = this.cardList().filter(({ id }) => !known.has(id));
    if (saved && !another) {
      this.chooseCard(saved);
    }
  });

  private async loadCards(): Promise<void> {
    const onlyRecurrent = this.onlyRecurrent();
    try {
      const { data } = await this.api.loadAcquiringCard(
        {
          acquiring_id: this.shopSettings.acquiring_id(),
          ...(onlyRecurrent !== undefined && { only_recurrent: onlyRecurrent }),
        },
        true,
      );
      this.cardList.set(data);
    } catch (error) {
      void this.alerts.error(error);
    }
  }
}
