/*
 * Shows a sanitized text of the backend in a shadow root and decides what a tap on it does. The
 * text and its style are written once, after the view exists; the action is read from the block at
 * each tap.
 */
import {
  type AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import type { TextBlock } from '../../../backend/types/main-page';
import { AppMetricaIdDirective } from '../../../core/analytics/app-metrica-id.directive';
import { placeOf } from '../../../core/markup/outside-links.service';
import { sanitizeMarkup } from '../../../core/markup/sanitize-markup';
import { NavService } from '../../../core/nav/nav.service';
import { BlockTapService } from '../block-tap.service';

/** A text of the backend. It lives in a shadow root, so that its styles reach nothing else. */
@Component({
  selector: 'main-page-block-text',
  imports: [AppMetricaIdDirective],
  template: ` <div #box [appMetricaId]="block().text_content?.element_code" (click)="choose($event)"></div> `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextBlockComponent implements AfterViewInit {
  private readonly nav = inject(NavService);
  private readonly taps = inject(BlockTapService);

  readonly block = input.required<TextBlock>();

  private readonly box = viewChild.required<ElementRef<HTMLElement>>('box');

  /**
   * Has to run just once per element, as a second `attachShadow` on it would throw. A later value
   * of `block` therefore doesn't change the text on the screen.
   */
  ngAfterViewInit(): void {
    const { text = '' } = this.block().text_content ?? {};
    const root = this.box().nativeElement.attachShadow({ mode: 'open' });
    root.innerHTML = `<div class="block">${sanitizeMarkup(text)}</div>`;
    // Added after `innerHTML`, which replaces everything in the root.
    const style = document.createElement('style');
    style.textContent = this.css();
    root.append(style);
  }

  protected async choose(event: MouseEvent): Promise<unknown> {
    // Outside the shadow root the event's target is the box itself, so the link is looked for
    // along the event's path. An open root keeps its inner nodes in that path.
    const link = event
      .composedPath()
      .find((node): node is HTMLAnchorElement => node instanceof HTMLAnchorElement);
    const place = link ? placeOf(link) : 'nowhere';
    // Returns before `preventDefault`, so a link within the app keeps its normal course. A tap
    // beside any link counts as "nowhere" and ends in the block's own action.
    if (place === 'app') {
      return undefined;
    }
    event.preventDefault();
    if (place === 'outside') {
      return this.nav.externalUrl(link!.href);
    }
    const content = this.block().text_content;
    return this.taps.run(
      {
        code: content?.action_code,
        param: content?.action_params,
        showcaseId: content?.upper_block_product_showcase_id,
      },
      { keepShowcase: true },
    );
  }

  private css(): string {
    const style = this.block().style ?? {};
    // Custom rules are written for `.element`, which is the host here: `.element .block` turns
    // into `:host .block`.
    const custom = `${style.customCss ?? ''}`.replaceAll('.element', ':host');
    return `
      :host {
        display: block;
        margin: ${style.marginVertical ?? 0}px ${style.marginHorizontal ?? 0}px;
      }
      .block {
        padding: 5px;
        overflow: hidden;
        border: 0 solid ${style.borderColor ?? 'transparent'};
        border-width: ${style.borderWidthVertical ?? 0}px ${style.borderWidthHorizontal ?? 0}px;
      }
      ${custom}`;
  }
}
