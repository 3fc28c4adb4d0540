/*
 * Shows the profile in the default layout; the behaviour comes from `ProfileBase` and the template
 * is shared with the other brands, so what differs belongs in the layout.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DEFAULT_LAYOUT } from './profile-layout';
import { ProfileBase } from './profile-base';
import { PROFILE_SECTIONS } from './profile-sections';

@Component({
  selector: 'kvr-default-profile',
  imports: [PROFILE_SECTIONS],
  templateUrl: './profile-body.html',
  styleUrls: ['./profile-body.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProfileComponent extends ProfileBase {
  /**
   * Assigned only after the base class has been constructed, so the base may read it lazily, as in
   * its computed values, but not in its constructor.
   */
  readonly layout = DEFAULT_LAYOUT;
}
