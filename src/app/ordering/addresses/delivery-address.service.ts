import { inject, Injectable } from '@angular/core';
import type { DeliveryAddress } from '../../backend/types/place';
import { OrgService } from '../../core/org/org.service';

/** Writes a delivery address as one line. */
@Injectable({ providedIn: 'root' })
export class DeliveryAddressService {
  private readonly org = inject(OrgService);

  prettyPrint(address: DeliveryAddress | null | undefined): string {
    if (!address || typeof address !== 'object') {
      return '';
    }
    if (this.org.isIvenra) {
      // Its addresses are auditoriums; whoever reads the record later must not find a house either.
      address.house = '';
    }
    const { city, street, house, building, bld, str, apartment } = address;
    return [
      `${city ?? ''}, ${street ?? ''} ${house ?? ''}`,
      building && ` корп/стр ${building}`,
      bld && `к${bld}`,
      str && `с${str}`,
      apartment && `, кв. ${apartment}`,
    ]
      .filter(Boolean)
      .join('');
  }
}
