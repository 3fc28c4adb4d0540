/*
 * Chooses an inline SVG by the card type, which is lower-cased first and then matched by the
 * template's switch; whatever has no case of its own falls through to the plain card. The brand
 * drawings carry a label for screen readers, while the plain card is hidden from them, as it names
 * nothing. Every drawing uses a 40 by 26 view box, the same as the host's size in pixels, so a new
 * one in these proportions fills the frame without being scaled.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** The sign of a bank card's payment system; a plain card for any other. */
@Component({
  selector: 'app-card-brand',
  template: `
    @switch (brand()) {
      @case ('visa') {
        <svg viewBox="0 0 40 26" role="img" aria-label="Visa">
          <text class="word" x="20" y="18" fill="#1a1f71" font-style="italic">VISA</text>
        </svg>
      }
      @case ('mastercard') {
        <svg viewBox="0 0 40 26" role="img" aria-label="Mastercard">
          <circle cx="15.5" cy="13" r="8" fill="#eb001b" />
          <circle cx="24.5" cy="13" r="8" fill="#f79e1b" />
          <path d="M20 6.4a8 8 0 0 1 0 13.2 8 8 0 0 1 0-13.2" fill="#ff5f00" />
        </svg>
      }
      @case ('mir') {
        <svg viewBox="0 0 40 26" role="img" aria-label="Мир">
          <text class="word" x="20" y="18" fill="#2e7d32">МИР</text>
        </svg>
      }
      @case ('jcb') {
        <svg viewBox="0 0 40 26" role="img" aria-label="JCB">
          <path d="M8 5h7v13l-3 3H8z" fill="#0b4ea2" />
          <path d="M16.5 5h7v13l-3 3h-4z" fill="#c8102e" />
          <path d="M25 5h7v13l-3 3h-4z" fill="#1b8a3b" />
        </svg>
      }
      @default {
        <svg viewBox="0 0 40 26" aria-hidden="true">
          <path d="M0 6h40v5H0z" fill="#5c6670" />
          <path d="M5 17h9v3H5z" fill="#aab1b7" />
        </svg>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      flex: none;
      width: 40px;
      height: 26px;
      border-radius: 5px;
      background: #fff;
      box-shadow: inset 0 0 0 1px var(--c-line);
    }

    .word {
      font: 800 13px var(--font);
      text-anchor: middle;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CardBrandComponent {
  /** As the backend writes it, in any letter case. */
  readonly cardType = input.required<string>();

  /**
   * The switch compares exactly, so its cases must be in lower case: "MasterCard" becomes
   * "mastercard" and matches, but "Master Card" with a space gets the plain card.
   */
  protected readonly brand = computed(() => this.cardType().toLowerCase());
}
