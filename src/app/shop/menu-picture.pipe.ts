import { inject, Pipe, type PipeTransform } from '@angular/core';
import { ImageService } from '../core/image.service';

/**
 * The copy of a picture that suits a tile of the menu; null without a picture. Without a format it comes in
 * its own; "jpg" would fill what is see-through.
 */
@Pipe({ name: 'menuPicture' })
export class MenuPicturePipe implements PipeTransform {
  private readonly images = inject(ImageService);

  transform(url: string | null | undefined, format?: 'jpg' | 'png'): string | null {
    return this.images.resizeCover({ url, width: 200, height: 200, coefficient: 2, format });
  }
}
