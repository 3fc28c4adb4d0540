/*
 * Starts `RepeatOrderService.copyOrder` for its order and shows the progress. Two states work
 * together: the service's `running()` disables the button whichever order is being repeated, while
 * the button's own `isRunning` puts the spinner on the one that was tapped. Taps are stopped at
 * the host, so they don't reach a clickable receipt around it.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { HISTORY_LOOK } from './history-look';
import { RepeatOrderService } from './repeat-order.service';
import type { Id } from '../../backend/types/id';

/** Repeats one order; while any order is being repeated, all these buttons wait. */
@Component({
  selector: 'app-repeat-order-button',
  imports: [IonButton, IonSpinner],
  template: `
    <ion-button
      color="light"
      [size]="expand() ? undefined : 'small'"
      [expand]="expand()"
      [disabled]="repeat.copyOrder.running()"
      (click)="repeatOrder()"
    >
      <span [class.waiting]="isRunning()">
        @if (look.repeatIcon) {
          <i role="img" aria-label="Повторить" [class]="look.repeatIcon"></i>
        } @else {
          Повторить
        }
      </span>
      @if (isRunning()) {
        <ion-spinner name="crescent" aria-label="Подождите" />
      }
    </ion-button>
  `,
  styles: `
    :host {
      display: block;
    }

    /* The button keeps its width: a second tap beside it would open what lies below. */
    .waiting {
      visibility: hidden;
    }

    i {
      display: block;
      font-size: 22px;
    }

    ion-spinner {
      position: absolute;
      width: 20px;
      height: 20px;
    }
  `,
  // A disabled button lets taps through.
  host: { '(click)': '$event.stopPropagation()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepeatOrderButtonComponent {
  /**
   * Provided in root, so all the buttons on the page see the same `running()`.
   */
  protected readonly repeat = inject(RepeatOrderService);
  protected readonly look = inject(HISTORY_LOOK);

  readonly orderId = input.required<Id>();
  /** "block": as wide as its place. */
  readonly expand = input<'block'>();

  /** Whether it is this order that is being repeated. */
  protected readonly isRunning = signal(false);

  /**
   * The reset needs no `finally`, because `copyOrder` catches the failures of its requests and
   * reports them itself. The spinner stays through any question the buyer is asked on the way, as
   * `copyOrder` ends only after the answer.
   */
  protected async repeatOrder(): Promise<void> {
    this.isRunning.set(true);
    await this.repeat.copyOrder(this.orderId());
    this.isRunning.set(false);
  }
}
