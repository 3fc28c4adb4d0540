/*
 * Serves the widgets: their settings, an id for each show, and the form that makes a visitor a
 * buyer. A form passes through register(), which adds the buyer to the organization's state and
 * credits the welcome bonus; then the route saves the store, and the answer tells whether the
 * phone was known already.
 */
import type { FastifyInstance } from 'fastify';
import { randomUUID } from 'node:crypto';
import { phoneNumber, record, Refusal, text } from '../call.mts';
import { brandNamed, brandOf, organizationOf } from '../data/brands.mts';
import { WIDGETS } from '../data/widgets/index.mts';
import { profileFields } from '../routes/profile.mts';
import { credit, newBuyer } from '../state/buyer.mts';
import type { Store } from '../state/store.mts';
import type { Values } from '../state/types.mts';

const WELCOME_BONUS = 200;

/** The widget service: settings by hash, and a number for every show. */
export function serveWidgets(app: FastifyInstance, store: Store, edition: string): void {
  app.get<{ Params: { hash: string } }>('/widgets/:hash', async ({ params, protocol, host }, reply) => {
    // Only an own key gives a drawing function; any other hash, even toString, gives false and
    // ends in the 404 below.
    const draw = Object.hasOwn(WIDGETS, params.hash) && WIDGETS[params.hash];
    if (!draw) {
      return reply.code(404).send({ error: 'No such widget' });
    }
    const pictures = `${protocol}://${host}/pictures/${edition}`;
    const settings = draw({
      palette: brandNamed(edition).palette,
      organizationId: organizationOf(edition),
      picture: (name) => `${pictures}/${name}.svg`,
    });
    return { settings };
  });

  app.post('/widgets/register', async () => ({ widgetShowId: randomUUID() }));

  app.post('/api/widget-lead-unauthorized', async ({ body }) => {
    try {
      const answer = register(store, record(body));
      store.save();
      return { success: true, ...answer };
    } catch (error) {
      // A Refusal becomes an ordinary answer with success set to false; any other error goes on to
      // Fastify.
      if (!(error instanceof Refusal)) {
        throw error;
      }
      return { success: false, error_description: error.message };
    }
  });
}

/** Whoever fills in a widget's form is a buyer from then on, and signs in with his phone. */
function register(store: Store, form: Values): { already_registered: boolean } {
  const organizationId = text(form.organization_id);
  // Checked before the state is touched, because store.organization() loads or creates one for
  // whatever id it gets.
  if (!brandOf(organizationId)) {
    throw new Refusal('Организация не найдена');
  }
  const { buyers } = store.organization(organizationId);
  const phone = phoneNumber(form.phone);
  // A known phone stops here, so sending the form again brings no second bonus and keeps the old
  // profile.
  if (buyers[phone]) {
    return { already_registered: true };
  }
  const buyer = newBuyer(phone, profileFields(form));
  buyers[phone] = buyer;
  credit(buyer, 'action', WELCOME_BONUS);
  return { already_registered: false };
}
