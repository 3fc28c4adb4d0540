import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  type OnInit,
  signal,
  untracked,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { cardOutline, chevronForward } from 'ionicons/icons';
import type { AcquiringCard } from '../../backend/types/card';
import { CartStore } from '../../ordering/cart/cart.store';
import { AcquiringCardsStore } from '../../ordering/cards/acquiring-cards.store';
import { newestOnly } from '../../core/newest-only';
import { oneRun } from '../../core/one-run';
import { OrderCodeService } from '../../ordering/till-code/order-code.service';
import { TillCodesComponent } from '../../core/till-code/till-codes.component';
import { LinkyHtmlExtPipe } from '../../core/pipes/linky-html-ext.pipe';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { ModalSwipeToCloseDirective } from '../../core/sheets/modal-swipe-to-close.directive';
import { sameId, type Id } from '../../backend/types/id';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { LoadFailedComponent } from '../../core/ui/load-failed.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import { VarTextPipe } from '../../core/variables/var-text.pipe';
import type { CodeType, OrderCodeParams } from './order-code-params';
import { SheetBase } from '../../core/sheets/sheet-base';

/** The sheet a buyer holds out at the till: the code that tells who he is, or the one that pays by card. */
@Component({
  selector: 'app-order-code-page',
  imports: [
    FooterButtonComponent,
    IonContent,
    IonIcon,
    LinkyHtmlExtPipe,
    LoadFailedComponent,
    LoadingComponent,
    ModalSwipeToCloseDirective,
    TillCodesComponent,
    VarTextPipe,
  ],
  templateUrl: './order-code.page.html',
  styleUrl: './order-code.page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderCodePage extends SheetBase implements OnInit {
  private readonly modals = inject(ModalCtrlService);
  private readonly orderCode = inject(OrderCodeService);
  private readonly cart = inject(CartStore);
  protected readonly acquiringCards = inject(AcquiringCardsStore);

  readonly cardPaymentEnabled = input(false, { transform: booleanAttribute });
  readonly commonCodeEnabled = input(false, { transform: booleanAttribute });
  readonly cardPaymentSelected = input(false, { transform: booleanAttribute });
  readonly codeTypeCommon = input<OrderCodeParams['codeTypeCommon']>('');
  readonly codeTypePayment = input<OrderCodeParams['codeTypePayment']>(null);

  /** The saved card that the shown code pays with. */
  readonly selectedCardId = signal<Id | null>('');
  /** The codes to show, as markup. */
  readonly codeTemplateHtml = signal<readonly string[]>([]);
  protected readonly isLoading = signal(true);
  protected readonly hasCardSection = computed(() => this.cardPaymentEnabled() && this.cardPaymentSelected());

  protected readonly cardIcon = cardOutline;
  protected readonly arrowIcon = chevronForward;

  private codeType = 0;
  /** Whether the next load may ask for a card by itself. */
  private allowChangeAcquiringCard = true;
  private readonly beginRequest = newestOnly();
  /** The card list that the selection was made from; another one selects anew. None while the sheet opens. */
  private seenCards?: readonly AcquiringCard[];

  constructor() {
    super();
    effect(() => {
      const cards = this.acquiringCards.list();
      untracked(() => this.followCards(cards));
    });
  }

  async ngOnInit(): Promise<void> {
    if (!this.cardPaymentSelected()) {
      await this.loadData();
      return;
    }
    await this.acquiringCards.load(true, true);
    if (this.acquiringCards.cardListExists()) {
      this.selectCard(this.cart.acquiringCardId());
      await this.loadData();
    } else {
      this.isLoading.set(false);
    }
    this.seenCards = this.acquiringCards.list();
  }

  /** Asks for the code that the parameters and the selected card call for, and returns before it comes. */
  async loadData(): Promise<void> {
    this.codeType = toNumber(this.cardPaymentSelected() ? this.codeTypePayment() : this.codeTypeCommon());
    if (!this.cardPaymentSelected()) {
      void this.orderCodeHtml();
      return;
    }
    const isCardWanted = !this.selectedCardId() && this.cardPaymentEnabled() && this.allowChangeAcquiringCard;
    if (isCardWanted && (await this.changeAcquiringCard())) {
      return;
    }
    const cardId = this.selectedCardId();
    if (cardId) {
      void this.orderCodeHtml(cardId);
    } else {
      this.dropCodes();
    }
    this.allowChangeAcquiringCard = true;
  }

  async orderCodeHtml(cardId?: Id): Promise<void> {
    const isNewest = this.beginRequest();
    this.isLoading.set(true);
    try {
      if (!cardId) {
        await this.showStoredCodes(isNewest);
      }
      const codes = await this.orderCode.getCodeHtml(this.codeType, cardId);
      if (isNewest() && codes) {
        this.codeTemplateHtml.set(codes);
      }
    } finally {
      if (isNewest()) {
        this.isLoading.set(false);
      }
    }
  }

  /** Lets the buyer choose a saved card and loads its code; answers whether he did. */
  readonly changeAcquiringCard = oneRun(async (): Promise<boolean> => {
    const known = new Set(this.acquiringCards.list().map(({ id }) => id));
    const isApplied = await this.modals.openModal('AcquiringCardListModal', {
      selectMode: true,
      selectedCardId: this.selectedCardId(),
      onlyRecurrent: true,
      fromOrderPage: true,
    });
    // Saving a new card closes the choice without an answer.
    const saved = this.acquiringCards.list().find(({ id, is_recurrent }) => is_recurrent && !known.has(id));
    const isChosen = isApplied === true || !!saved;
    if (isChosen) {
      await this.acquiringCards.load(true, true);
      this.selectCard(isApplied === true ? this.cart.acquiringCardId() : saved!.id);
      this.allowChangeAcquiringCard = false;
      await this.loadData();
    }
    this.seenCards &&= this.acquiringCards.list();
    return isChosen;
  });

  private followCards(cards: readonly AcquiringCard[]): void {
    if (!this.seenCards || cards === this.seenCards || this.changeAcquiringCard.running()) {
      return;
    }
    this.seenCards = cards;
    this.selectCard(cards.find((card) => card.is_recurrent)?.id ?? null);
    void this.loadData();
  }

  /** A code pays with the card it was made for, so it goes with that card. */
  private selectCard(cardId: Id | null): void {
    if (!sameId(cardId, this.selectedCardId())) {
      this.dropCodes();
    }
    this.selectedCardId.set(cardId);
  }

  private dropCodes(): void {
    this.beginRequest();
    this.codeTemplateHtml.set([]);
    this.isLoading.set(false);
  }

  /** Nobody in the queue waits for the network while the last code is still good. */
  private async showStoredCodes(isNewest: () => boolean): Promise<void> {
    const codes = await this.orderCode.getStoredCodeHtml();
    if (isNewest() && !this.codeTemplateHtml().length) {
      this.codeTemplateHtml.set(codes);
    }
  }
}

function toNumber(codeType: CodeType | undefined): number {
  return Number(codeType ?? 0);
}
