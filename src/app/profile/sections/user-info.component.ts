/*
 * Shows the buyer's name, surname and phone beside a button that asks the parent to open the tabs.
 * An empty name or surname leaves out its span, and the phone pipe delivers its result later,
 * hence the async pipe behind it.
 */
import { AsyncPipe } from '@angular/common';
import { booleanAttribute, ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { PhonePipe } from '../../core/phones/phone.pipe';
import type { BuyerInfoModel } from '../profile-view.loader';

/** Whose profile it is, and the button that opens his data. */
@Component({
  selector: 'app-user-info',
  imports: [AsyncPipe, PhonePipe],
  template: `
    <div class="who">
      <h1 class="name">
        @if (data().name()) {
          <span data-location="profile" data-text="profile-username">{{ data().name() }}&ngsp;</span>
        }
        @if (data().surname()) {
          <span data-location="profile" data-text="profile-usersurname">{{ data().surname() }}</span>
        }
      </h1>
      <p class="phone">{{ data().phone() | phone | async }}</p>
    </div>
    <button
      type="button"
      class="edit"
      data-location="profile"
      data-action="edit-profile"
      aria-label="Мои данные, адреса, карты и заказы"
      [class.pushed]="isTurnButton()"
      [attr.aria-expanded]="isTurnButton()"
      (click)="openMenu.emit()"
    >
      <i aria-hidden="true" [class]="editIcon()"></i>
    </button>
  `,
  styleUrl: './user-info.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserInfoComponent {
  readonly data = input.required<BuyerInfoModel>();
  /**
   * Bound as the class of the icon element, so it has to be a full class name.
   */
  readonly editIcon = input.required<string>();
  /** Whether the tabs are open. */
  readonly isTurnButton = input(false, { transform: booleanAttribute });
  /**
   * Fires on each click, also while the tabs are open; the parent decides what that means and
   * answers through isTurnButton.
   */
  readonly openMenu = output<void>();
}
