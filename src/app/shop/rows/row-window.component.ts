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
  private scrollArea?: HTMLElement;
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
    this.scrollArea = area;
    const follow = () => this.followSoon();
    area.addEventListener('scroll', follow, { passive: true });
    let width = this.host.clientWidth;
    // Another width makes other heights.
    const resizing = new ResizeObserver(() => {
      if (this.host.clientWidth !== width) {
        width = this.host.clientWidth;
        this.heights.set({});
      }
      follow();
    });
    resizing.observe(area);
    this.destroyRef.onDestroy(() => {
      area.removeEventListener('scroll', follow);
      resizing.disconnect();
    });
    follow();
  }

  /** Before the next picture, when nothing has to be laid out for an answer. */
  private followSoon(): void {
    cancelAnimationFrame(this.frame);
    this.frame = requestAnimationFrame(() => this.follow());
  }

  /** What is on the screen is drawn at once, what lies around it row by row, so that no frame is late. */
  private follow(): void {
    if (!this.scrollArea) {
      return;
    }
    const top = this.scrollArea.getBoundingClientRect().top - this.host.getBoundingClientRect().top;
    const visible = rangeAt(this.tops(), top, top + this.scrollArea.clientHeight);
    this.range.set(nextRange(this.range(), visible, this.rows().length));
  }
}
