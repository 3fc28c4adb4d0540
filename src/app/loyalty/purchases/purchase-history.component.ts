/*
 * Draws the receipts of whichever history is chosen in the PurchaseHistoryService and offers a
 * button for the next page. The button is there only while another page may follow, and is
 * disabled with a spinner during a load. A receipt can be opened only if the host allows it and
 * the entry has a purchase id; the tap is then passed up as that id, and the host decides what to
 * show.
 */
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { PurchaseHistoryService } from './purchase-history.service';
import { ReceiptComponent } from './receipt.component';
import type { Id } from '../../backend/types/id';

/** The chosen history as a roll of receipts. Whoever shows it provides the `PurchaseHistoryService`. */
@Component({
  selector: 'app-purchase-history',
  imports: [IonButton, IonSpinner, ReceiptComponent],
  template: `
    @for (entry of shown().list(); track entry.id) {
      <app-receipt
        [receipt]="entry.receipt"
        [canOpen]="canOpen() && entry.purchaseId !== undefined"
        (opened)="opened.emit(entry.purchaseId!)"
      />
    }
    @if (shown().hasMore()) {
      <ion-button
        color="light"
        expand="block"
        [disabled]="shown().loadMore.running()"
        (click)="shown().loadMore()"
      >
        @if (shown().loadMore.running()) {
          <ion-spinner name="crescent" aria-label="Загружаем…" />
        } @else {
          Еще
        }
      </ion-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--s-4);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurchaseHistoryComponent {
  private readonly history = inject(PurchaseHistoryService);

  /** Whether a tap on a receipt asks for the purchase's details. */
  readonly canOpen = input(false, { transform: booleanAttribute });
  /** Id of the purchase to show. */
  readonly opened = output<Id>();

  /**
   * Yields the history object itself, whose list and hasMore are signals, so the template follows
   * both a switch and a newly loaded page. Switching back finds the pages loaded earlier still in
   * place.
   */
  protected readonly shown = computed(() =>
    this.history.displayType() === 'mobile' ? this.history.orders : this.history.purchases,
  );
}
