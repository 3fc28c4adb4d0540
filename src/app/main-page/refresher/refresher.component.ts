import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
} from '@angular/core';
import { RefresherAnimations } from './refresher-animations';

type RefresherState = 'pulling' | 'reached' | 'aborting' | 'refreshing' | 'restoring';

/** A drag of the one finger that is followed. */
interface Drag {
  touchId: number;
  x: number;
  y: number;
  /** Whether the finger set out sideways: then it moves a slider and never pulls. */
  sideways?: boolean;
}

/** Pull-to-refresh: follows a drag down its container and asks for a refresh once it went far enough. */
@Component({
  selector: 'app-refresher',
  templateUrl: './refresher.component.html',
  styleUrl: './refresher.component.scss',
  host: { class: 'pull-to-refresh-material__control' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RefresherComponent implements AfterViewInit {
  private readonly control = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  /** Pull in CSS pixels from which letting go refreshes. */
  readonly threshold = input(150);
  /** Whether a pull may begin: the host's content stands at its top. */
  readonly allowRefresher = input(true);

  /** The host calls `hideRefresher` of the target when its refresh is over. */
  readonly onRefresh = output<{ target: RefresherComponent }>();

  private state?: RefresherState;
  /** Unset while no pull is under way. */
  private distance?: number;
  private offset = 0;
  private drag?: Drag;

  ngAfterViewInit(): void {
    const container = this.container;
    const stop = new AbortController();
    const options = { signal: stop.signal, passive: true };
    container?.addEventListener('touchstart', (event) => this.startDrag(event), options);
    container?.addEventListener('touchend', (event) => this.endDrag(event), options);
    // A system gesture takes the finger away: that counts as letting go.
    container?.addEventListener('touchcancel', (event) => this.endDrag(event), options);
    container?.addEventListener('touchmove', (event) => this.moveDrag(event), {
      signal: stop.signal,
      passive: false,
    });
    this.destroyRef.onDestroy(() => stop.abort());
  }

  async hideRefresher(): Promise<void> {
    this.setState('restoring');
    await RefresherAnimations.restoring(this.control);
    this.finish();
  }

  private get container(): HTMLElement | null {
    return this.control.parentElement;
  }

  private startDrag({ changedTouches: [touch] }: TouchEvent): void {
    if (touch) {
      this.drag = { touchId: touch.identifier, x: touch.screenX, y: touch.screenY };
    }
  }

  private moveDrag(event: TouchEvent): void {
    const touch = this.followed(event);
    const { drag } = this;
    if (!touch || !drag) {
      return;
    }
    const down = touch.screenY - drag.y;
    drag.sideways ??= Math.abs(touch.screenX - drag.x) > Math.abs(down);
    if (!drag.sideways) {
      this.pull(event, down);
    }
  }

  private pull(event: TouchEvent, down: number): void {
    const isUnderWay = this.distance !== undefined;
    const isBusy = ['aborting', 'refreshing', 'restoring'].includes(this.state ?? '');
    if (!this.allowRefresher() || isBusy || (!isUnderWay && down < 0)) {
      return;
    }
    if (event.cancelable) {
      event.preventDefault();
    }
    if (!isUnderWay) {
      this.offset = down;
    }
    this.distance = Math.max(down - this.offset, 0);
    this.setState(this.distance >= this.threshold() ? 'reached' : 'pulling');
    RefresherAnimations.pulling(this.control, this.threshold(), this.distance);
  }

  private async endDrag(event: TouchEvent): Promise<void> {
    if (!this.followed(event)) {
      return;
    }
    this.drag = undefined;
    if (this.state === 'pulling') {
      this.setState('aborting');
      await RefresherAnimations.aborting(this.control);
      this.finish();
    } else if (this.state === 'reached') {
      this.setState('refreshing');
      RefresherAnimations.refreshing(this.control, this.threshold());
      this.onRefresh.emit({ target: this });
    }
  }

  private followed({ changedTouches }: TouchEvent): Touch | undefined {
    return Array.from(changedTouches).find(({ identifier }) => identifier === this.drag?.touchId);
  }

  private setState(state: RefresherState | undefined): void {
    if (state !== this.state) {
      this.container?.classList.remove(`pull-to-refresh--${this.state}`);
      this.state = state;
      if (state) {
        this.container?.classList.add(`pull-to-refresh--${state}`);
      }
    }
  }

  private finish(): void {
    this.distance = undefined;
    this.control.style.transform = '';
    this.setState(undefined);
  }
}
