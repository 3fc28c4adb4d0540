/*
 * Pins down which layout a category id gets and which category an article of a brand's menu opens.
 */
import { kelvoraBonusContent, ostravelBonusContent, TILE_CATEGORIES } from '../../../editions/content-menus';
import { layoutOf, OPENING_MENUS, sectionBehind } from './content-layout';

// The plain news id matches no menu and falls through to the list.
it.each([
  ['news', 'list'],
  [TILE_CATEGORIES[0]!, 'tiles'],
  [ostravelBonusContent.idMenu, 'tiles'],
  [ostravelBonusContent.idSubMenu.wine.to, 'tallTiles'],
  [kelvoraBonusContent.idSubMenu.profession_18.to, 'rows'],
])('shows the category %s as %s', (id, layout) => {
  expect(layoutOf(id)).toBe(layout);
});

// The same article id is tried against three menus; the default one is undefined and must give
// undefined, not throw.
it('opens the sections of a menu in the brand’s own build', () => {
  const { from, to } = ostravelBonusContent.idSubMenu.bar;
  expect(sectionBehind(OPENING_MENUS.ostravel, from)).toBe(to);
  expect(sectionBehind(OPENING_MENUS.kelvora, from)).toBeUndefined();
  expect(sectionBehind(OPENING_MENUS.default, from)).toBeUndefined();
});
