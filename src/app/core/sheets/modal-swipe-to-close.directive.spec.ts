/*
 * Drags a sheet with simulated mouse events to see when it closes. `openSheet` presents a real
 * sheet and fakes its measurements, `drag` moves the pointer step by step, and the test itself
 * scrolls the content in between. The outcome is read from the sheet service, which forgets a
 * sheet once it is dismissed.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { provideIonicAngular } from '@ionic/angular/provide';
import { PATIENCE } from '../../../testing/patience';
import { Subject } from 'rxjs';
import { ModalCtrlService } from './modal-ctrl.service';
import { ModalSwipeToCloseDirective } from './modal-swipe-to-close.directive';
import { sheet, SHEETS_TABLE } from './sheet';

@Component({
  selector: 'app-tall-screen',
  imports: [IonContent, IonFooter, ModalSwipeToCloseDirective],
  template: `
    <ion-content appModalSwipeToClose [viewWillEnterEvent]="viewWillEnter$">Адреса</ion-content>
    <ion-footer>Выбрать</ion-footer>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class TallScreen {
  protected readonly viewWillEnter$ = new Subject<void>();

  /**
   * The toolkit calls this before the sheet appears. A plain Subject replays nothing, so the
   * directive must have subscribed by then.
   */
  ionViewWillEnter(): void {
    this.viewWillEnter$.next();
  }
}

/** An open sheet whose content is 500 px high and scrolled by `scrollTop`. */
async function openSheet(scrollTop: number, canDismiss: boolean) {
  document.body.innerHTML = '<ion-app></ion-app>';
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false }),
      { provide: SHEETS_TABLE, useValue: { CitiesListPage: sheet('Города', async () => TallScreen) } },
    ],
  });
  // jsdom knows no animations.
  Element.prototype.animate ??= vi.fn();
  const modals = TestBed.inject(ModalCtrlService);
  // Not awaited, because the promise settles only when the sheet has closed.
  void modals.openModal('CitiesListPage', {}, { canDismiss });
  const content = await vi.waitFor(() => {
    expect(document.querySelector('ion-modal:not(.overlay-hidden) ion-content')).not.toBeNull();
    return document.querySelector('ion-content')!;
  }, PATIENCE);
  const scrollArea = await content.getScrollElement();
  // jsdom lays nothing out and would report 0; with 500 the default trigger of 20 percent comes to
  // 100 px.
  Object.defineProperty(scrollArea, 'clientHeight', { value: 500 });
  scrollArea.scrollTop = scrollTop;
  // The directive attaches its gesture after a timer and an awaited scroll element; an earlier
  // drag would go unnoticed.
  await frames();
  return { modals, scrollArea };
}

/** The toolkit takes the first ten pixels to tell a drag from a tap. */
const TAP_WAY = 10;

async function drag(from: string, way: number[], onMove?: (way: number) => void): Promise<void> {
  const fire = (type: string, clientY: number) =>
    document.querySelector(from)!.dispatchEvent(new MouseEvent(type, { bubbles: true, clientX: 0, clientY }));
  fire('mousedown', 0);
  fire('mousemove', TAP_WAY);
  for (const y of way) {
    fire('mousemove', y + TAP_WAY);
    await frames();
    onMove?.(y);
  }
  fire('mouseup', way.at(-1)! + TAP_WAY);
  await frames();
}

const frames = () => new Promise((resolve) => setTimeout(resolve, 50));

it.each([
  ['ion-content', 0, 99, true],
  ['ion-content', 0, 101, false],
  ['ion-content', 0, -200, true],
  ['ion-content', 300, 390, true],
  ['ion-content', 300, 410, false],
  ['ion-footer', 300, 40, true],
  ['ion-footer', 300, 60, false],
])(
  'a drag from %s, scrolled by %i, over %i px leaves the sheet open: %s',
  async (from, scrolled, way, isOpen) => {
    const { modals, scrollArea } = await openSheet(scrolled, true);
    // The first stop uses up the scrolled distance: of 390 px the sheet moves only 90 and stays,
    // of 410 it moves 110 and closes. From the footer the whole way counts against 50 px, even
    // while the content is still scrolled.
    await drag(from, [Math.min(way, scrolled), way], (y) => {
      scrollArea.scrollTop = Math.max(0, scrolled - y);
    });
    expect(modals.getIsOpenStatus()).toBe(isOpen);
  },
);

it('lets the content scroll again when the sheet may not close', async () => {
  const { modals, scrollArea } = await openSheet(0, false);
  await drag('ion-content', [1, 300]);
  // Dragging sets the overflow to hidden, which would freeze the content if a refused dismissal
  // left it so.
  expect(scrollArea.style.overflow).toBe('');
  expect(modals.getIsOpenStatus()).toBe(true);
});
