/*
 * Gives the status sheet the look of one brand, with the same template and styles as the default
 * sheet but other CSS classes for the header and the current marker.
 */
import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';
import { LinkyHtmlExtPipe } from '../../core/pipes/linky-html-ext.pipe';
import { FooterButtonComponent } from '../../core/ui/footer-button.component';
import { ProfileStatusBase } from './profile-status-base';
import { ProfileStatusService } from './profile-status.service';

/**
 * The service is provided here so that each sheet gets its own: `createGroups` only adds to its
 * list, and a shared instance would show the groups twice.
 */
@Component({
  selector: 'kvr-ostravel-profile-status-modal',
  imports: [FooterButtonComponent, LinkyHtmlExtPipe],
  providers: [ProfileStatusService],
  templateUrl: './profile-status.html',
  styleUrl: './profile-status.scss',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OstravelProfileStatusModal extends ProfileStatusBase {
  protected readonly selector = 'kvr-ostravel-profile-status-modal';
  protected readonly look = {
    header: 'header-current-group',
    headerIcon: 'app-icon-raiting main-profile--icon',
    headerTitle: 'header-current-group__text',
    currentMarker: 'app-icon-ostravel-status status-map-item__current-icon',
  };
}
