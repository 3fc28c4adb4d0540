/*
 * Chooses between the guest's and the member's face of an edition by the login state of the card
 * block, and hands the template what that face needs: texts, heights, background pictures and tap
 * handling. The edition's record says what stands where, while the card block supplies the live
 * data and the methods that taps run. Texts are worked out from one merged member record, and
 * heights and backgrounds both come from one computed width, so the two stay in proportion.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  type OnInit,
  ViewEncapsulation,
} from '@angular/core';
import { ASSET_STORE } from '../../../editions/hosts';
import { cssUrl } from '../../core/css-url';
import { ImageService } from '../../core/image.service';
import { StyleStateService } from '../../core/style/style-state.service';
import { PlatformService } from '../../platform/platform.service';
import type { CardBlockBase } from './card-block-base';
import type { CardArt, CardEdition, CardMember, CardPart } from './card-edition';

/** The template of every edition's card block. */
export const CARD_FACE = '<app-card-face [edition]="edition" [card]="this" />';

/** Draws a card from its edition's record: the guest's face, or the member's. */
@Component({
  selector: 'app-card-face',
  imports: [NgTemplateOutlet],
  templateUrl: './card-face.component.html',
  styleUrl: './card-face.component.scss',
  // The edition's own style sheet has to reach the parts.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardFace implements OnInit {
  private readonly platform = inject(PlatformService);
  private readonly images = inject(ImageService);
  private readonly style = inject(StyleStateService);

  readonly edition = input.required<CardEdition>();
  readonly card = input.required<CardBlockBase>();

  protected readonly assets = ASSET_STORE;

  protected readonly face = computed(() =>
    this.card().data().isLoggedIn() ? this.edition().member : this.edition().guest,
  );

  /**
   * The spread comes last, so what the card carries replaces the zeros above it. A null or
   * undefined card adds nothing, and the sums stay numbers that a text function can reckon with.
   */
  private readonly member = computed((): CardMember => {
    const data = this.card().data();
    return {
      name: data.name(),
      phone: data.phone(),
      group: data.group(),
      payment_amount: data.payment_amount() ?? 0,
      balance_total: 0,
      balance_accumulated: 0,
      balance_action: 0,
      balance_present: 0,
      ...data.card(),
    };
  });

  /** Width that the artwork fills. */
  private readonly width = computed(() => {
    const { times = 1, unset = 0 } = this.edition().margin ?? {};
    // A style margin of 0 also falls back to `unset`. With a platform width of 400, a margin of 16
    // and `times` 2, the artwork gets 400 - 2 * 16 = 368.
    return this.platform.width - times * (this.style.getBlockBalanceHorizontalMargin() || unset);
  });

  ngOnInit(): void {
    for (const [family, file] of Object.entries(this.edition().fonts ?? {})) {
      // The face is registered without being loaded here; the browser fetches it once some text
      // uses the family, and `swap` shows a fallback until then.
      const font = new FontFace(family, cssUrl(ASSET_STORE + file), { display: 'swap' });
      document.fonts.add(font);
    }
  }

  protected text({ text }: CardPart): string | number | undefined {
    return typeof text === 'function' ? text(this.member()) : text;
  }

  /**
   * Keeps the proportions of the artwork: 720 by 400 drawn 360 wide is 200 high.
   */
  protected height(art: CardArt | undefined): number | undefined {
    return art && (this.width() / art.width) * art.height;
  }

  protected background(art: CardArt | undefined): string | undefined {
    const height = this.height(art);
    const url = art && ASSET_STORE + art.picture;
    const picture = url && this.images.resizeCoverH({ url, height, coefficient: 2 });
    return picture ? cssUrl(picture) : undefined;
  }

  protected choose(event: Event, { tap }: CardPart): void {
    if (!tap) {
      return;
    }
    // Reached only by parts that have a tap; a click on any other part goes on to the elements
    // around it.
    event.stopPropagation();
    const card = this.card();
    if (tap === 'code') {
      void card.showPaymentCode(card.block().params);
    } else {
      // Any tap other than 'code' is itself the name of a method of the card block, called without
      // arguments.
      void card[tap]();
    }
  }
}
