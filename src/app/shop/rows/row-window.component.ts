import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  TemplateRef,
} from '@angular/core';
import { nextRange, rangeAt, type Range } from './row-range';

export interface WindowRow {
  readonly key: string;
  /** Rows of one kind are equally high. */
  readonly kind: string;
}

/** Until the first row of a kind is drawn. */
const GUESSED_HEIGHT = 200;

/**
 * A long list of which only the rows around the screen exist. Its template draws one row; the scroll area
 * is that of the page.
 */
@Component({
  selector: 'app-row-window',
  imports: [NgTemplateOutlet],
  template: `
    @for (row of shown(); track row.key) {
      <div class="window-row" [attr.data-kind]="row.kind" [style.top.px]="tops()[first() + $index]">
        <ng-container *ngTemplateOutlet="template(); context: { $implicit: row }" />
      </div>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    .window-row {
      position: absolute;
      inset-inline: 0;
      contain: layout style;
    }
  `,
  host: { '[style.height.px]': 'tops().at(-1)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowWindowComponent<Row extends WindowRow> {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);

  readonly rows = input.required<readonly Row[]>();

  protected readonly template = contentChild.required(TemplateRef);

  private readonly heights = signal<Readonly<Record<string, number>>>({});
  private readonly range = signal<Range>([0, 4], { equal: (one, other) => one.join() === other.join() });
  /** What of the list is on the screen, in pixels from its top. */
  private view?: readonly [top: number, bottom: number];
  private frame = 0;

  /** Where each row begins, and at last where the list ends. */
  readonly tops = computed(() => {
    const heights = this.heights();
    const tops = [0];
    for (const { kind } of this.rows()) {
      tops.push(tops.at(-1)! + (heights[kind] ?? GUESSED_HEIGHT));
    }
    return tops;
  });
  protected readonly first = computed(() => Math.min(this.range()[0], this.rows().length));
  protected readonly shown = computed(() => this.rows().slice(...this.range()));

  constructor() {
    afterRenderEffect(() => {
      this.measure(this.shown());
      this.tops();
      this.followSoon();
    });
    afterNextRender(() => void this.watchScrolling());
    this.destroyRef.onDestroy(() => cancelAnimationFrame(this.frame));
  }

  /** Takes the height of a kind from its first row on the screen. */
  private measure(rows: readonly Row[]): void {
    const known = this.heights();
    const kinds = new Set(rows.map(({ kind }) => kind).filter((kind) => !known[kind]));
    const measured = [...kinds].map((kind) => {
      const row = this.host.querySelector<HTMLElement>(`:scope > [data-kind="${kind}"]`);
      return [kind, row?.offsetHeight ?? 0] as const;
    });
    const found = measured.filter(([, height]) => height > 0);
    if (found.length > 0) {
      this.heights.set({ ...known, ...Object.fromEntries(found) });
    }
  }

  private async watchScrolling(): Promise<void> {
    const area = await this.host.closest('ion-content')?.getScrollElement?.();
    if (!area || this.destroyRef.destroyed) {
      return;
    }
    const look = () => this.look(area);
    area.addEventListener('scroll', look, { passive: true });
    let width = this.host.clientWidth;
    const resizing = new ResizeObserver(() => {
      if (this.host.clientWidth !== width) {
        // Another width makes other heights.
        width = this.host.clientWidth;
        this.heights.set({});
      }
      look();
    });
    resizing.observe(area);
    resizing.observe(this.host);
    this.destroyRef.onDestroy(() => {
      area.removeEventListener('scroll', look);
      resizing.disconnect();
    });
  }

  /** Called when the browser has just laid everything out: at other times the question would cost a frame. */
  private look(area: HTMLElement): void {
    const top = area.getBoundingClientRect().top - this.host.getBoundingClientRect().top;
    this.view = [top, top + area.clientHeight];
    this.followSoon();
  }

  private followSoon(): void {
    cancelAnimationFrame(this.frame);
    this.frame = requestAnimationFrame(() => this.follow());
  }

  /** What is on the screen is drawn at once, what lies around it row by row, so that no frame is late. */
  private follow(): void {
    if (this.view) {
      const visible = rangeAt(this.tops(), ...this.view);
      this.range.set(nextRange(this.range(), visible, this.rows().length));
    }
  }
}
