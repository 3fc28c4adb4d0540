import { PieceDirective } from '../../core/pieces/pieces';
import { AddressesListComponent } from '../sections/addresses-list.component';
import { CardListComponent } from '../sections/card-list.component';
import { PersonalInfoComponent } from '../sections/personal-info.component';
import { ProfileCardsComponent } from '../sections/profile-cards.component';
import { ToggleBoxComponent } from '../sections/toggle-box.component';
import { UserInfoComponent } from '../sections/user-info.component';

/** What the brands' profiles are put together from. */
export const PROFILE_SECTIONS = [
  AddressesListComponent,
  CardListComponent,
  PersonalInfoComponent,
  PieceDirective,
  ProfileCardsComponent,
  ToggleBoxComponent,
  UserInfoComponent,
] as const;
