import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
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
      (click)="repeatOrder($event)"
    >
      @if (isRunning()) {
        <ion-spinner name="crescent" aria-label="Подождите" />
      } @else {
        Повторить
      }
    </ion-button>
  `,
  styles: `
    :host {
      display: block;
    }

    ion-spinner {
      width: 20px;
      height: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RepeatOrderButtonComponent {
  protected readonly repeat = inject(RepeatOrderService);

  readonly orderId = input.required<Id>();
  /** "block": as wide as its place. */
  readonly expand = input<'block'>();

  /** Whether it is this order that is being repeated. */
  protected readonly isRunning = signal(false);

  protected async repeatOrder(event: Event): Promise<void> {
    event.stopPropagation();
    this.isRunning.set(true);
    await this.repeat.copyOrder(this.orderId());
    this.isRunning.set(false);
  }
}
