import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward, personOutline } from 'ionicons/icons';
import { NavService } from '../../../core/nav/nav.service';
import { OrgService } from '../../../core/org/org.service';
import type { MainPageModel } from '../../../core/main-page/main-page.model';

/** Invites a buyer to complete the profile, in the backend's words. */
@Component({
  selector: 'main-page-block-fill-profile',
  imports: [IonIcon],
  template: `
    <button type="button" class="fill-profile-button" (click)="nav.profileEdit()">
      <ion-icon aria-hidden="true" [icon]="personIcon" />
      <span>{{ data().fill_profile_message() }}</span>
      <ion-icon aria-hidden="true" [icon]="forwardIcon" />
    </button>
  `,
  styleUrl: './fill-profile-block.component.scss',
  host: { '[class.red]': 'org.edition.hasRedProfileRequest' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FillProfileBlockComponent {
  protected readonly nav = inject(NavService);
  protected readonly org = inject(OrgService);

  readonly data = input.required<MainPageModel>();

  protected readonly personIcon = personOutline;
  protected readonly forwardIcon = chevronForward;
}
