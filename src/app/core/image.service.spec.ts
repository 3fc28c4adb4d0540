/*
 * Checks the size part of the addresses against a screen fixed at 390 × 844, since sizes of 0 or
 * less are counted from the screen.
 */
import { TestBed } from '@angular/core/testing';
import { IMAGE_RESIZER } from '../../editions/hosts';
import { PlatformService } from '../platform/platform.service';
import { ImageService } from './image.service';

// In the last row the width is (390 - 32) * 2 = 716; in the second the format is dropped, as one
// free side leaves it out.
it.each([
  ['resizeCover', { width: 200, height: 200, coefficient: 4, format: 'jpg' }, '800x800.jpg'],
  ['resizeCoverW', { width: 0, coefficient: 2, format: 'jpg' }, '780x0'],
  ['resizeCoverH', { height: 100.5, coefficient: 1 }, '0x101'],
  ['resizeContain', { width: -32, height: 60, coefficient: 2 }, '716x120,fit'],
] as const)('%s of %o asks for %s', (method, options, size) => {
  TestBed.configureTestingModule({
    providers: [{ provide: PlatformService, useValue: { width: 390, height: 844 } }],
  });
  const images = TestBed.inject(ImageService);
  expect(images[method]({ ...options, url: 'u' })).toBe(`${IMAGE_RESIZER}${size}/u`);
  expect(images[method]({ ...options, url: '' })).toBeNull();
});
