/*
 * Shows the profile in the Tillavo layout; like its siblings it adds no logic to `ProfileBase`,
 * and the shared template reads what differs from `layout`.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TILLAVO_LAYOUT } from './profile-layout';
import { ProfileBase } from './profile-base';
import { PROFILE_SECTIONS } from './profile-sections';

@Component({
  selector: 'kvr-tillavo-profile',
  imports: [PROFILE_SECTIONS],
  templateUrl: './profile-body.html',
  styleUrls: ['./profile-body.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TillavoProfileComponent extends ProfileBase {
  readonly layout = TILLAVO_LAYOUT;
}
