/*
 * Gives the status sheet its default look. The inputs and the logic sit in the base class, which
 * relies on this class for a tag name and a set of CSS classes.
 */
import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { LinkyHtmlExtPipe } from '../../core/pipes/linky-html-ext.pipe';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { ProfileStatusBase } from './profile-status-base';
import { ProfileStatusService } from './profile-status.service';

@Component({
  selector: 'kvr-default-profile-status-modal',
  imports: [FooterButtonComponent, LinkyHtmlExtPipe],
  providers: [ProfileStatusService],
  templateUrl: './profile-status.html',
  styleUrl: './profile-status.scss',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProfileStatusModal extends ProfileStatusBase {
  /**
   * Has to equal the selector in the decorator: the base class puts it before the backend's CSS
   * rules, which would otherwise match nothing in this sheet.
   */
  protected readonly selector = 'kvr-default-profile-status-modal';
  protected readonly look = {
    header: 'modal-header',
    headerIcon: 'app-icon app-icon-raiting modal-header__icon',
    headerTitle: 'modal-header__title',
    currentMarker: 'shtamps-icon-star status-map-item__current-icon',
  };
}
