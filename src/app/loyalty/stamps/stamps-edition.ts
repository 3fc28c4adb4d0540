/** What brands draw in their own way on stamp cards. */
export interface StampsEdition {
  /** Class for the size of the places, by their number. */
  sizeClass(places: number): string;
  /** Text of the link to the sale points; without it the backend's text variable. */
  placesLink?: string;
}

export const DEFAULT_STAMPS: StampsEdition = {
  sizeClass: (places) => (places > 10 ? 'more-one-line-icons' : ''),
};

const TILLAVO_SIZES = [
  { upTo: 3, name: 'large-icons' },
  { upTo: 5, name: 'medium-icons' },
  { upTo: 7, name: 'small-icons' },
];

export const TILLAVO_STAMPS: StampsEdition = {
  sizeClass: (places) => TILLAVO_SIZES.find(({ upTo }) => places <= upTo)?.name ?? 'smallest-icons',
  placesLink: 'Ближайшая кофейня',
};
