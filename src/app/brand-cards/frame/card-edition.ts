/** What a card shows of its buyer; every value as the backend words it. */
export interface CardMember {
  name: string;
  phone: string;
  /** Name of the bonus group. */
  group: string;
  payment_amount: number;
  balance_total: number;
  balance_accumulated: number;
  balance_action: number;
  balance_present: number;
}

export type CardTap = 'login' | 'profile' | 'code';

/** Artwork behind a part. It gives the part its height: the drawing's, scaled to the screen. */
export interface CardArt {
  /** Path in the asset store. */
  picture: string;
  width: number;
  height: number;
}

/** An element of a card, with the elements in it. */
export interface CardPart {
  /** The edition's style sheet places it by the class "card-" and this. */
  area: string;
  text?: string | ((member: CardMember) => string | number);
  /** Path in the asset store. */
  picture?: string;
  art?: CardArt;
  /** What a tap does; parts without one leave it to the part around them. */
  tap?: CardTap;
  /** What is read aloud for a part that is only a picture. */
  label?: string;
  parts?: readonly CardPart[];
}

/** One client brand's loyalty card: all that differs but its style sheet. */
export interface CardEdition {
  /** The card of someone who isn't signed in. */
  guest: CardPart;
  member: CardPart;
  /** How often the block's side margin narrows the artwork, and what counts when there is none. */
  margin?: { times: 1 | 2; unset: number };
  /** Font families of the style sheet, with their files in the asset store. */
  fonts?: Readonly<Record<string, string>>;
}
