import { Injectable } from '@angular/core';
import type { MenuItem } from '../backend/types/menu';
import { ICON_CLASSES } from './icon-classes';

/** Finds the style class behind the icon key of a menu entry. */
@Injectable({ providedIn: 'root' })
export class SideMenuIconService {
  readonly mapToClass = ICON_CLASSES;

  /** Fills in `class`; an unknown key leaves the entry without a glyph. */
  setSrcForItems(items: MenuItem[]): void {
    for (const item of items) {
      item.class = this.mapToClass.get(item.icon);
    }
  }
}
