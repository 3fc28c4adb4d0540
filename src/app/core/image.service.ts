import { inject, Injectable } from '@angular/core';
import { IMAGE_RESIZER } from '../../editions/hosts';
import { PlatformService } from '../platform/platform.service';

export interface ImageResizeOptions {
  /** In screen pixels; 0 or less: the screen's size plus this. */
  width?: number;
  height?: number;
  /** Address of the picture at full size. */
  url?: string | null;
  /** Pixel density. */
  coefficient?: number;
  /** "jpg", "png" */
  format?: string;
}

/** Addresses of picture copies in the size shown; pictures are never loaded at full size. */
@Injectable({ providedIn: 'root' })
export class ImageService {
  private readonly platform = inject(PlatformService);

  /** The whole picture, fitted into the box. */
  resizeContain(options: ImageResizeOptions): string | null {
    return this.resize({ ...options, ...this.box(options), type: 'contain' });
  }

  /** The box filled, the picture cropped. */
  resizeCover(options: ImageResizeOptions): string | null {
    return this.resize({ ...options, ...this.box(options), type: 'cover' });
  }

  /** As wide as asked, as high as it comes. */
  resizeCoverW(options: ImageResizeOptions): string | null {
    const { width } = this.box(options);
    return this.resize({ ...options, width, height: 0, format: undefined, type: 'cover' });
  }

  /** As high as asked, as wide as it comes. */
  resizeCoverH(options: ImageResizeOptions): string | null {
    const { height } = this.box(options);
    return this.resize({ ...options, width: 0, height, format: undefined, type: 'cover' });
  }

  resize(options: ImageResizeOptions & { type: 'contain' | 'cover' }): string | null {
    const { url, width = 0, height = 0, coefficient = 1, format, type } = options;
    if (!url) {
      return null;
    }
    const density = Math.max(coefficient, 1);
    const size = `${Math.round(width * density)}x${Math.round(height * density)}`;
    const fit = type === 'contain' ? ',fit' : '';
    return `${IMAGE_RESIZER}${size}${fit}${format ? `.${format}` : ''}/${url}`;
  }

  private box({ width = 0, height = 0 }: ImageResizeOptions): { width: number; height: number } {
    return {
      width: width > 0 ? width : this.platform.width + width,
      height: height > 0 ? height : this.platform.height + height,
    };
  }
}
