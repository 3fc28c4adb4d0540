import { TestBed } from '@angular/core/testing';
import { ApiService } from '../backend/api.service';
import type { Product } from '../backend/types/catalog';
import { IMAGE_RESIZER } from '../../editions/hosts';
import { PlatformService } from '../platform/platform.service';
import { AlertService } from '../core/alert/alert.service';
import { ImageService } from '../core/image.service';
import { LibraryFunctionService } from './library-function.service';
import { StyleStateService } from '../core/style/style-state.service';

const ROLL = { id: '7', name: 'Булочка', price: 90, images_url: ['https://p.ru/1.png'] };

function start(productList = async (): Promise<unknown> => ({})) {
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { productList } },
      { provide: AlertService, useValue: {} },
      { provide: PlatformService, useValue: { width: 390, height: 844 } },
      { provide: StyleStateService, useValue: { getContentImageRateProduct: () => 1.5 } },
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

it('finds a product in the catalog, with pictures as wide as the screen', async () => {
  const catalog = { success: true, a: { products: [] }, b: { products: { 7: ROLL } } };
  const library = start(async () => catalog);
  const found = await library.getProductFromProductId('7');
  expect(found?.images_url).toEqual([`${IMAGE_RESIZER}780x520/https://p.ru/1.png`]);
  expect(await library.getProductFromProductId('8')).toBeUndefined();
});

it('prepares a product for lists and the cart', () => {
  const product = {
    ...ROLL,
    active: true,
    features: { s: { feature_id: 's', is_default: false, price_diff: 0 } },
    modifiers: { groups: { 1: { name: 'Сироп' } }, single: { a: true, b: false } },
  } as Product;
  const library = start();
  const row = library.getProduct(product);
  expect(row).toMatchObject({
    name: 'Булочка',
    defaultFeature: { feature_id: 's' },
    allowed_physical_sale_points: [],
    product: { is_active: true, modifiers: { groups: [{ name: 'Сироп' }], single: ['a'] } },
  });
  expect(row.product).not.toHaveProperty('cashbox_group_id');
  expect(library.getDefaultFeature({}).feature_id).toBe('');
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
