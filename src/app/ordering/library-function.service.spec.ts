import { TestBed } from '@angular/core/testing';
import { ApiService } from '../backend/api.service';
import { IMAGE_RESIZER } from '../../editions/hosts';
import { PlatformService } from '../platform/platform.service';
import { AlertService } from '../core/alert/alert.service';
import { ImageService } from '../core/image.service';
import { LibraryFunctionService } from './library-function.service';

const ROLL = { id: '7', name: 'Булочка', price: 90 };

function start(productList = async (): Promise<unknown> => ({})) {
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { productList } },
      { provide: AlertService, useValue: {} },
      { provide: PlatformService, useValue: { width: 390, height: 844 } },
    ],
  });
  return TestBed.inject(LibraryFunctionService);
}

it.each([
  [{ unit_type: 'weight', quantity: 0.5, price: 150, amount: 75 }, '0.50 x 150 ₽'],
  [{ quantity: 2, price: 150, amount: 300 }, '2.00 x 150 ₽'],
  [{ unit_type: 'piece', quantity: '1', price: 150, amount: 150 }, '150 ₽'],
  [{ unit_type: 'piece', quantity: '2', price: 150, amount: 300 }, '2 x 150 ₽'],
  [{ unit_type: 'service', quantity: 2, price: 150, amount: 300 }, '300.00 ₽'],
])('writes the price line of %o', (item, line) => {
  expect(start().getCorrectWeightOrPiece(item)).toBe(line);
});

it.each([
  [300, 150, 100, 100, 50],
  [80, 60, 100, 80, 60],
  [120, 120, 100, 100, 100],
  [150, 300, 200, 100, 200],
])('fits %i × %i into %i', (width, height, largest, toWidth, toHeight) => {
  const size = start().getCorrectgabarites(width, height, largest);
  expect(size).toEqual({ width: toWidth, height: toHeight });
});

it('cuts texts and numbers to their length', () => {
  const library = start();
  expect(library.cutText('Латте', 5)).toBe('Латте');
  expect(library.cutText('Капучино', 7)).toBe('Капу...');
  expect(library.cutText(undefined, 5)).toBe('');
  expect([library.cutInputValue('007', 5), library.cutInputValue('123456', 5)]).toEqual([7, '12345']);
});

it('writes times and birth dates in local time', () => {
  const library = start();
  const period = { start_period: '2024-03-05 09:05:00', end_period: new Date(2024, 2, 5, 18) };
  expect(library.getIntervalString(period)).toBe('с 09:05 до 18:00');
  expect(library.convertBirthDate('1990-02-03')).toBe('1990-02-03');
  expect(library.equallyTime(new Date(2024, 2, 5, 9, 5, 1), new Date(2024, 2, 5, 9, 5, 59))).toBe(true);
});

it('finds a product in the catalog', async () => {
  const catalog = { success: true, a: { products: [] }, b: { products: { 7: ROLL } } };
  const library = start(async () => catalog);
  expect(await library.getProductFromProductId('7')).toMatchObject({ name: 'Булочка', price: 90 });
  expect(await library.getProductFromProductId('8')).toBeUndefined();
});

it.each([
  ['resizeCover', { width: 200, height: 200, coefficient: 4, format: 'jpg' }, '800x800.jpg'],
  ['resizeCoverW', { width: 0, coefficient: 2, format: 'jpg' }, '780x0'],
  ['resizeCoverH', { height: 100.5, coefficient: 1 }, '0x101'],
  ['resizeContain', { width: -32, height: 60, coefficient: 2 }, '716x120,fit'],
] as const)('%s of %o asks for %s', (method, options, size) => {
  start();
  const images = TestBed.inject(ImageService);
  expect(images[method]({ ...options, url: 'u' })).toBe(`${IMAGE_RESIZER}${size}/u`);
  expect(images[method]({ ...options, url: '' })).toBeNull();
});
