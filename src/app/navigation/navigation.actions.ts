/*
 * Each action carries a complete list for one of the two menus, which replaces the stored one.
 */
import type { MenuItem } from '../backend/types/menu';

export class SetLeftMenuItems {
  static readonly type = '[Navigation] Set left menu items';
  constructor(readonly leftMenuItems: readonly MenuItem[]) {}
}

export class SetBottomMenuItems {
  static readonly type = '[Navigation] Set bottom menu items';
  constructor(readonly bottomMenuItems: readonly MenuItem[]) {}
}
