/*
 * Shows one button with the backend's message about the profile, and a click on it opens the
 * profile editor through NavService. The text is read from a signal on the model, so it follows
 * later changes, while margins, ground colour and opacity are passed to the stylesheet as custom
 * properties.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { LineIconComponent } from '../../../core/ui/line-icon.component';
import { NavService } from '../../../core/nav/nav.service';
import { OrgService } from '../../../core/org/org.service';
import { StyleStateService } from '../../../core/style/style-state.service';
import type { MainPageModel } from '../../../core/main-page/main-page.model';

/** Invites a buyer to complete the profile, in the backend's words. */
@Component({
  selector: 'main-page-block-fill-profile',
  imports: [LineIconComponent],
  template: `
    <button type="button" class="balance-button-center" (click)="nav.profileEdit()">
      <app-line-icon name="user" />
      <span>{{ data().fill_profile_message() }}</span>
      <app-line-icon name="chevron-right" />
    </button>
  `,
  styleUrl: './fill-profile-block.component.scss',
  host: {
    '[class.red]': 'org.edition.hasRedProfileRequest',
    '[style.--margin-block.px]': 'style.getBlockBalanceVerticalMargin() || null',
    '[style.--margin-inline.px]': 'style.getBlockBalanceHorizontalMargin() || null',
    '[style.--ground]': 'style.getStyleStateInstance().infoButtonBackgroundColor || null',
    '[style.--opacity]': 'style.getMainMenuButtonsOpacity() || null',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FillProfileBlockComponent {
  protected readonly nav = inject(NavService);
  protected readonly org = inject(OrgService);
  /**
   * The host bindings turn empty values into null, which makes Angular remove the property instead
   * of setting it. Zero counts as empty too, so a margin of 0 sets no property.
   */
  protected readonly style = inject(StyleStateService);

  readonly data = input.required<MainPageModel>();
}
