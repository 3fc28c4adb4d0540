import {
  ambreltBonusContent,
  type ContentMenu,
  kelvoraBonusContent,
  ostravelBonusContent,
  TILE_CATEGORIES,
} from '../../../editions/content-menus';
import type { Variants } from '../../../editions/editions';
import { type Id, sameId } from '../../backend/types/id';

/** How a category shows its articles: in a list, as tiles two to a row, as tall tiles, or as Kelvora's rows. */
export type ContentLayout = 'list' | 'tiles' | 'tallTiles' | 'rows';

/** The menu whose sections open as categories, in the build of its own brand. */
export const OPENING_MENUS: Variants<ContentMenu | undefined> = {
  default: undefined,
  ostravel: ostravelBonusContent,
  kelvora: kelvoraBonusContent,
};

/** How the brand dresses the tiles. */
export const TILE_LOOKS: Variants<{ name?: 'ostravel' | 'kelvora'; hasTitle: boolean }> = {
  default: { hasTitle: true },
  ostravel: { name: 'ostravel', hasTitle: false },
  kelvora: { name: 'kelvora', hasTitle: true },
  ambrelt: { hasTitle: false },
};

const TILES = [
  ostravelBonusContent.idMenu,
  kelvoraBonusContent.idMenu,
  ambreltBonusContent.idMenu,
  ...TILE_CATEGORIES,
];

export function layoutOf(categoryId: Id): ContentLayout {
  const isSection = ({ idSubMenu = {} }: ContentMenu) =>
    Object.values(idSubMenu).some(({ to }) => sameId(to, categoryId));
  if (TILES.some((id) => sameId(id, categoryId))) {
    return 'tiles';
  }
  if (isSection(ostravelBonusContent)) {
    return 'tallTiles';
  }
  return isSection(kelvoraBonusContent) ? 'rows' : 'list';
}

/** The category that an article of the menu stands for. */
export function sectionBehind(menu: ContentMenu | undefined, articleId: Id): string | undefined {
  return Object.values(menu?.idSubMenu ?? {}).find(({ from }) => sameId(from, articleId))?.to;
}
