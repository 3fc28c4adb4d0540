/*
 * Shows the profile in the Ostravel layout, with the logic of `ProfileBase` and the shared
 * template; a change to that template or its styles reaches the other brands too.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { OSTRAVEL_LAYOUT } from './profile-layout';
import { ProfileBase } from './profile-base';
import { PROFILE_SECTIONS } from './profile-sections';

@Component({
  selector: 'kvr-ostravel-profile',
  imports: [PROFILE_SECTIONS],
  templateUrl: './profile-body.html',
  styleUrls: ['./profile-body.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OstravelProfileComponent extends ProfileBase {
  readonly layout = OSTRAVEL_LAYOUT;
}
