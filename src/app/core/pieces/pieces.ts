import {
  type Binding,
  DestroyRef,
  Directive,
  inject,
  InjectionToken,
  input,
  type OnInit,
  type Type,
  ViewContainerRef,
} from '@angular/core';

/** Pieces that pages of several subjects show and none of them may import, by their tags. */
export type PieceName =
  | 'order-params-button'
  | 'app-registered-desk-buttons'
  | 'app-registered-desk-cart'
  | 'app-registered-desk-product-list'
  | 'app-purchases'
  | 'main-page-block-image-slider'
  | 'main-page-block-shtamps';

export type Pieces = Partial<Record<PieceName, () => Promise<Type<unknown>>>>;

/** How to load each piece; the shell fills the table. A piece that isn't in it leaves its place empty. */
export const PIECES_TABLE = new InjectionToken<Pieces>('PIECES_TABLE', { factory: () => ({}) });

/** The place of a piece, with what it is given: `<ng-container appPiece="…" [bindings]="…" />`. */
@Directive({ selector: '[appPiece]' })
export class PieceDirective implements OnInit {
  private readonly pieces = inject(PIECES_TABLE);
  private readonly place = inject(ViewContainerRef);
  private readonly destroyRef = inject(DestroyRef);

  readonly appPiece = input.required<PieceName>();
  readonly bindings = input<Binding[]>([]);

  async ngOnInit(): Promise<void> {
    const piece = await this.pieces[this.appPiece()]?.();
    if (piece && !this.destroyRef.destroyed) {
      this.place.createComponent(piece, { bindings: this.bindings() });
    }
  }
}
