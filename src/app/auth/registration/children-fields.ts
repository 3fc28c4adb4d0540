/*
 * Turns a list of children into the flat, numbered fields that a registration request carries.
 */
import type { RegistrationRequest } from '../../backend/types/buyer';
import type { ChildInfo } from '../../core/buyer/profile-common.service';

type ChildPosition = 'first' | 'second' | 'third' | 'fourth';

export function childrenFields(children: readonly ChildInfo[]): Partial<RegistrationRequest> {
  const positions: ChildPosition[] = ['first', 'second', 'third', 'fourth'];
  // The index picks the position: a single child fills the fields that begin with 'first', and the
  // other three positions are sent as null.
  return Object.assign(
    {},
    ...positions.map((position, index) => ({
      [`${position}ChildName`]: children[index]?.name ?? null,
      [`${position}ChildBirthDate`]: children[index]?.birthDate ?? null,
      [`${position}ChildGender`]: children[index]?.gender ?? null,
    })),
  );
}
