import { cakeOrder } from './cake.mts';
import type { Brush } from './draw.mts';
import { eveningTreat } from './evening.mts';
import { coffeeFilm } from './film.mts';
import { coffeePoll } from './poll.mts';
import { visitSurvey } from './survey.mts';
import { clubCard, welcomeOffer } from './welcome.mts';

/** Marketing widgets by hash, drawn in the colours of the brand that asks. */
export const WIDGETS: Readonly<Record<string, (brush: Brush) => object>> = {
  'welcome-offer': welcomeOffer,
  'club-card': clubCard,
  'visit-survey': visitSurvey,
  'evening-treat': eveningTreat,
  'coffee-poll': coffeePoll,
  'coffee-film': coffeeFilm,
  'cake-order': cakeOrder,
};
