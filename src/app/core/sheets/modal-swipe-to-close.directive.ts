import {
  booleanAttribute,
  DestroyRef,
  Directive,
  ElementRef,
  inject,
  input,
  type OnInit,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { GestureController } from '@ionic/angular/gesture-controller';
import { first, type Observable } from 'rxjs';
import { fitSheetHeight } from './fit-sheet-height';

/** How far a drag that begins on the sheet's footer must go to close it, in pixels. */
const FOOTER_TRIGGER = 50;
/** Above the toolkit's own dragging, which would take the footer. */
const PRIORITY = 41;

/** On a sheet's `ion-content`: drags the whole sheet down by its content, and closes it. */
@Directive({ selector: '[appModalSwipeToClose]' })
export class ModalSwipeToCloseDirective implements OnInit {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly gestures = inject(GestureController);

  /** Fires when the sheet's screen is about to appear. */
  readonly viewWillEnterEvent = input<Observable<unknown>>();
  /** How far a drag must go to close the sheet, in percent of the content's visible height. */
  readonly triggerDeltaY = input(20);
  /** Makes the sheet as high as its content. */
  readonly autoHeight = input(false, { transform: booleanAttribute });
  /** Each event fits the height again. */
  readonly recalculateHeight = input<Observable<unknown>>();

  private sheet!: HTMLIonModalElement;
  private wrapper!: HTMLElement;
  private scrollArea!: HTMLElement;

  private isDragging = false;
  private beganOnFooter = false;
  /** The part of the finger's way that scrolled the content before the sheet began to move. */
  private scrolledWay = 0;

  ngOnInit(): void {
    if (this.triggerDeltaY() >= 100) {
      console.error('triggerDeltaY cannot be greater than 100%');
    }
    const viewWillEnter = this.viewWillEnterEvent();
    if (!viewWillEnter) {
      console.error('appModalFitContentHeight: viewWillEnterEvent is required');
      return;
    }
    viewWillEnter
      .pipe(first(), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => setTimeout(() => void this.setUp()));
  }

  private async setUp(): Promise<void> {
    const sheet = this.host.closest('ion-modal');
    if (!sheet) {
      return;
    }
    this.sheet = sheet;
    this.fitHeight();
    this.recalculateHeight()
      ?.pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(() => this.fitHeight());

    const wrapper = sheet.shadowRoot?.querySelector<HTMLElement>('.modal-wrapper');
    const scrollArea = await (this.host as Partial<HTMLIonContentElement>).getScrollElement?.();
    if (wrapper && scrollArea && !this.destroyRef.destroyed) {
      this.wrapper = wrapper;
      this.scrollArea = scrollArea;
      this.followFinger();
    }
  }

  private fitHeight(): void {
    if (this.autoHeight()) {
      fitSheetHeight(this.sheet, this.host);
    }
  }

  private followFinger(): void {
    const gesture = this.gestures.create({
      el: this.sheet,
      gestureName: 'swipe-down',
      gesturePriority: PRIORITY,
      direction: 'y',
      canStart: ({ event }) => this.host.contains(event.target as Node) || isOnFooter(event),
      onStart: ({ event }) => {
        this.beganOnFooter = isOnFooter(event);
      },
      onMove: ({ deltaY }) => this.move(deltaY),
      onEnd: ({ deltaY }) => void this.end(deltaY),
    });
    gesture.enable();
    this.destroyRef.onDestroy(() => gesture.destroy());
  }

  private move(deltaY: number): void {
    if (!this.isDragging && (deltaY <= 0 || this.scrollArea.scrollTop > 0)) {
      this.scrolledWay = deltaY;
      return;
    }
    this.isDragging = true;
    this.scrollArea.style.overflow = 'hidden';
    this.wrapper.style.translate = `0 ${Math.max(0, deltaY - this.scrolledWay)}px`;
  }

  private async end(deltaY: number): Promise<void> {
    const trigger = (this.triggerDeltaY() / 100) * this.scrollArea.clientHeight;
    const isFarEnough =
      (this.beganOnFooter && deltaY > FOOTER_TRIGGER) ||
      (deltaY - this.scrolledWay > trigger && this.scrollArea.scrollTop <= 0);
    this.isDragging = false;
    this.scrolledWay = 0;
    this.scrollArea.style.overflow = '';
    if (!isFarEnough || !(await this.sheet.dismiss())) {
      this.springBack();
    }
  }

  private springBack(): void {
    const { translate } = this.wrapper.style;
    this.wrapper.style.translate = '';
    this.wrapper.animate({ translate: [translate, '0 0'] }, { duration: 200, easing: 'ease-out' });
  }
}

function isOnFooter(event: UIEvent): boolean {
  return !!(event.target as Element).closest('ion-footer, app-footer-button');
}
