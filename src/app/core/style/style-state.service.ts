/*
 * Passes a new look to the NGXS store and hands out what the store holds. A style goes in as a
 * `SetStyle` action and comes back through one signal, which the getters for single values share,
 * or through an observable. Nothing is kept here besides these, so the getters need no call order:
 * before the first answer they give the state's defaults.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Observable } from 'rxjs';
import type { BottomMenuStyle, StyleAnswer, StyleSettings } from '../../backend/types/style';
import { SetStyle } from './style.actions';
import { STYLE_STATE } from './style.state';

/** Reads the look that the backend gives the app. */
@Injectable({ providedIn: 'root' })
export class StyleStateService {
  private readonly store = inject(Store);
  private readonly style = this.store.selectSignal(STYLE_STATE);

  setStyle(style: StyleAnswer): void {
    // NGXS carries the action out without anybody subscribing to what `dispatch` returns.
    this.store.dispatch(new SetStyle(style));
  }

  /** The whole style, now and after every change. */
  getStyleState(): Observable<StyleSettings> {
    return this.store.select(STYLE_STATE);
  }

  /**
   * The style at the moment of the call; inside a template or `computed` the signal read is
   * tracked, so later changes arrive there too.
   */
  getStyleStateInstance(): StyleSettings {
    return this.style();
  }

  getBottomMenu(): BottomMenuStyle {
    return this.style().bottomMenu;
  }

  /**
   * The defaults name no such colour, so callers must cope with undefined.
   */
  getNavBackgroundColor(): string | undefined {
    return this.style().navBackgroundColor;
  }

  getElementBackgroundColor(): string {
    return this.style().elementBackgroundColor;
  }

  getElementTextColor(): string {
    return this.style().elementTextColor;
  }

  getSideMenuLogoImage(): string {
    return this.style().sideMenuLogoImage;
  }

  getBlockBalanceHorizontalMargin(): number {
    return this.style().blockBalanceHorizontalMargin;
  }

  getBlockBalanceVerticalMargin(): number {
    return this.style().blockBalanceVerticalMargin;
  }

  getContentImageRateProduct(): number {
    return this.style().contentImageRateProduct;
  }

  getMainMenuButtonsOpacity(): number | undefined {
    return this.style().mainMenuButtonsOpacity;
  }

  getNotBalanceBlockHorizontalMargin(): number | undefined {
    return this.style().notBalanceBlockHorizontalMargin;
  }

  getNotBalanceBlockVerticalMargin(): number | undefined {
    return this.style().notBalanceBlockVerticalMargin;
  }
}
