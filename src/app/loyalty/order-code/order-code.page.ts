import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  type OnDestroy,
  type OnInit,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonIcon } from '@ionic/angular/ion-icon';
import { cardOutline, chevronForward } from 'ionicons/icons';
import type { AcquiringCard } from '../../backend/types/card';
import { CartStore } from '../../ordering/cart/cart.store';
import { AcquiringCardsStore } from '../../ordering/cards/acquiring-cards.store';
import { newestOnly } from '../../core/newest-only';
import { oneRun } from '../../core/one-run';
import { type DrawnCode, OrderCodeService } from '../../ordering/till-code/order-code.service';
import { AppDevice } from '../../platform/app-device';
import { parseBackendDate } from '../../core/dates';
import { MainPageUpdateService } from '../../core/main-page/main-page-update.service';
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

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
/** Codes that run out faster one after another do so by a wrong clock only. */
const SHORTEST_LIFE_MS = 10_000;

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
export class OrderCodePage extends SheetBase implements OnInit, OnDestroy {
  private readonly modals = inject(ModalCtrlService);
  private readonly orderCode = inject(OrderCodeService);
  private readonly cart = inject(CartStore);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  protected readonly acquiringCards = inject(AcquiringCardsStore);

  readonly cardPaymentEnabled = input(false, { transform: booleanAttribute });
  readonly commonCodeEnabled = input(false, { transform: booleanAttribute });
  readonly cardPaymentSelected = input(false, { transform: booleanAttribute });
  readonly codeTypeCommon = input<OrderCodeParams['codeTypeCommon']>('');
  readonly codeTypePayment = input<OrderCodeParams['codeTypePayment']>(null);

  /** The saved card that the shown code pays with. */
  readonly selectedCardId = signal<Id | null>('');
  private readonly codes = signal<readonly { html: string; runsOutAt: number }[]>([]);
  /** The codes to show, as markup. */
  readonly codeTemplateHtml = computed(() => this.codes().map(({ html }) => html));
  protected readonly isLoading = signal(true);
  protected readonly hasCardSection = computed(() => this.cardPaymentEnabled() && this.cardPaymentSelected());

  protected readonly cardIcon = cardOutline;
  protected readonly arrowIcon = chevronForward;

  private codeType = 0;
  /** Whether the next load may ask for a card by itself. */
  private allowChangeAcquiringCard = true;
  private readonly beginRequest = newestOnly();
  /** When the newest code came; while it is on its way, when it was asked for. 0 after a failure. */
  private renewedAt = 0;
  private lastRanOutAt = 0;
  /** The card list that the selection was made from; another one selects anew. None while the sheet opens. */
  private seenCards?: readonly AcquiringCard[];

  constructor() {
    super();
    effect(() => {
      const cards = this.acquiringCards.list();
      untracked(() => this.followCards(cards));
    });
    effect((onCleanup) => {
      const left = Math.min(...this.codes().map(({ runsOutAt }) => runsOutAt)) - Date.now();
      if (left < DAY) {
        const timer = setTimeout(() => this.renew(), left);
        onCleanup(() => clearTimeout(timer));
      }
    });
    // Timers may have stood still while the phone was locked.
    inject(AppDevice)
      .returned.pipe(takeUntilDestroyed())
      .subscribe(() => this.renew(Date.now() - this.renewedAt > MINUTE));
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

  /** The cashier may have taken bonuses. */
  ngOnDestroy(): void {
    this.mainPageUpdate.updateSoon();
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

  async orderCodeHtml(cardId?: Id, isRenewal = false): Promise<void> {
    const isNewest = this.beginRequest();
    this.renewedAt = Date.now();
    this.isLoading.set(true);
    try {
      if (!cardId) {
        await this.showStoredCodes(isNewest);
      }
      const codes = await this.orderCode.getCodeHtml(this.codeType, cardId, isRenewal);
      if (isNewest()) {
        this.renewedAt = codes?.length ? Date.now() : 0;
        // A code that is still good only makes way for a new one, unless the buyer himself was refused.
        if (codes && (codes.length || !isRenewal)) {
          this.show(codes);
        }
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
    this.codes.set([]);
    this.isLoading.set(false);
  }

  /** A clock that finds a code run out as soon as it comes says nothing about it. */
  private show(codes: readonly DrawnCode[]): void {
    const soonest = Math.max(Date.now(), this.lastRanOutAt + SHORTEST_LIFE_MS);
    this.codes.set(
      codes.map(({ html, expired_at }) => {
        const runsOutAt = parseBackendDate(expired_at)?.getTime() ?? 0;
        return { html, runsOutAt: runsOutAt > soonest ? runsOutAt : Infinity };
      }),
    );
  }

  /** Takes away what has run out, and asks for the same code anew; also when what there is `isOld`. */
  private renew(isOld = false): void {
    const now = Date.now();
    const shown = this.codes();
    const good = shown.filter(({ runsOutAt }) => runsOutAt > now);
    // In any case, as that sets the timer anew.
    this.codes.set(good);
    const hasRunOut = good.length < shown.length;
    if (hasRunOut) {
      this.lastRanOutAt = now;
    }
    const cardId = this.selectedCardId() || undefined;
    const isWanted = isOld || (hasRunOut && !this.isLoading());
    if (isWanted && (cardId || !this.cardPaymentSelected())) {
      void this.orderCodeHtml(cardId, true);
    }
  }

  /** Nobody in the queue waits for the network while the last code is still good. */
  private async showStoredCodes(isNewest: () => boolean): Promise<void> {
    const codes = await this.orderCode.getStoredCodeHtml();
    if (isNewest() && !this.codes().length) {
      this.show(codes);
    }
  }
}

function toNumber(codeType: CodeType | undefined): number {
  return Number(codeType ?? 0);
}
