import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { cardOutline } from 'ionicons/icons';
import type { Id } from '../../backend/types/id';
import { trustedFrame } from '../../core/pages/trusted-frame';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { EmptyStateComponent } from '../../core/ui/empty-state.component';
import { LoadingComponent } from '../../core/ui/loading.component';
import { AcquiringCardPaymentService } from './acquiring-card-payment.service';

/** How long the bank's page may show that all went well before the app goes on without its word. */
const GOODBYE_MS = 8000;

/**
 * The bank's page inside a sheet. It ends by a message to the app; until then the backend is asked about the
 * payment, and once that has gone through, the sheet stays until the page is done.
 */
@Component({
  selector: 'app-bank-frame',
  imports: [EmptyStateComponent, LoadingComponent],
  template: `
    @if (url() !== undefined && !page()) {
      <app-empty-state
        title="Страница банка не открылась"
        text="Закройте это окно и попробуйте ещё раз"
        [icon]="cardIcon"
      />
    } @else if (!isLoaded()) {
      <app-loading text="Открываем страницу банка…" />
    }
    @if (page(); as page) {
      <iframe
        #frame
        title="Страница банка"
        scrolling="yes"
        allow="payment"
        [class.loaded]="isLoaded()"
        [src]="page"
        (load)="isLoaded.set(true)"
      ></iframe>
    }
    <input #closeKeyboardAfterIframe class="focus-thief" aria-hidden="true" tabindex="-1" />
  `,
  styleUrl: './bank-frame.component.scss',
  host: { '(window:message)': 'receive($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BankFrameComponent {
  private readonly trust = inject(DomSanitizer);
  private readonly modals = inject(ModalCtrlService);
  private readonly acquiringCardPayment = inject(AcquiringCardPaymentService);

  /** Undefined as long as it is on its way. */
  readonly url = input<string>();
  readonly paymentId = input<Id>();
  /** What the page tells the app; anything but null. */
  readonly told = output<unknown>();

  private readonly frame = viewChild<ElementRef<HTMLIFrameElement>>('frame');
  private readonly closeKeyboardAfterIframe =
    viewChild.required<ElementRef<HTMLInputElement>>('closeKeyboardAfterIframe');

  protected readonly cardIcon = cardOutline;
  protected readonly isLoaded = signal(false);
  protected readonly page = computed(() => trustedFrame(this.trust, this.url() ?? ''));

  constructor() {
    // The lock may still be closed from the last payment.
    this.modals.setIsCanDismissValue(true);
    effect(() => {
      const paymentId = this.paymentId();
      if (paymentId) {
        this.acquiringCardPayment.createSuccessPaymentSubscription(paymentId);
      }
    });
    effect((onCleanup) => {
      if (this.acquiringCardPayment.isPaid()) {
        const timer = setTimeout(() => this.told.emit({ success: true }), GOODBYE_MS);
        onCleanup(() => clearTimeout(timer));
      }
    });
    inject(DestroyRef).onDestroy(() => this.acquiringCardPayment.stopWatchAndUnsubscribe());
  }

  /** To be called before the sheet closes itself: opens its lock and puts the page's keyboard away. */
  release(): void {
    const { nativeElement } = this.closeKeyboardAfterIframe();
    nativeElement.focus();
    nativeElement.blur();
    this.modals.setIsCanDismissValue(true);
  }

  protected receive({ source, data }: MessageEvent<unknown>): void {
    if (typeof data !== 'string' || !this.isOurs(source)) {
      return;
    }
    try {
      const message: unknown = JSON.parse(data);
      if (message !== null) {
        this.told.emit(message);
      }
    } catch {
      // Other scripts talk through the window, too.
    }
  }

  /**
   * Whether a message comes from the bank's page, a page within it, or the app itself. Its address tells
   * nothing: the payer is sent on to the bank that gave out his card.
   */
  private isOurs(source: MessageEventSource | null): boolean {
    const frame = this.frame()?.nativeElement.contentWindow;
    let sender = source as Window | null;
    while (sender && sender !== frame && sender !== sender.parent) {
      sender = sender.parent;
    }
    return source === window || (!!frame && sender === frame);
  }
}
