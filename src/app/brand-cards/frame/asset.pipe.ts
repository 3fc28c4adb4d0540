import { Pipe, type PipeTransform } from '@angular/core';
import { ASSET_STORE } from '../../../editions/hosts';

/** Address of a brand's picture that is shown as it is, from its path in the asset store. */
@Pipe({ name: 'asset' })
export class AssetPipe implements PipeTransform {
  transform(path: string): string {
    return ASSET_STORE + path;
  }
}
