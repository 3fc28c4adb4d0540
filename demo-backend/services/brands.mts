import type { FastifyInstance } from 'fastify';
import { EDITIONS } from '../../src/editions/editions.ts';
import { brandNamed } from '../data/brands.mts';
import { styleOf } from '../data/style.mts';

/** For the developers' gallery of cards: the looks and statuses of all brands at once. */
export function serveBrands(app: FastifyInstance): void {
  app.get('/brand-looks', async () =>
    Object.keys(EDITIONS).map((edition) => {
      const brand = brandNamed(edition);
      return { edition, style: styleOf(brand), groups: brand.groups ?? [] };
    }),
  );
}
