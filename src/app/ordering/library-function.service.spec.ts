/*
 * Checks that a product is found by its id in whichever part of the catalog's answer holds it, and
 * that an unknown id gives undefined.
 */
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../backend/api.service';
import { AlertService } from '../core/alert/alert.service';
import { LibraryFunctionService } from './library-function.service';

it('finds a product in the catalog', async () => {
  const roll = { id: '7', name: 'Булочка', price: 90 };
  // The success flag and an empty part come before the product, so the search has to get past
  // both.
  const productList = async () => ({ success: true, a: { products: [] }, b: { products: { 7: roll } } });
  TestBed.configureTestingModule({
    providers: [
      { provide: ApiService, useValue: { productList } },
      { provide: AlertService, useValue: {} },
    ],
  });
  const library = TestBed.inject(LibraryFunctionService);
  expect(await library.getProductFromProductId('7')).toMatchObject({ name: 'Булочка', price: 90 });
  expect(await library.getProductFromProductId('8')).toBeUndefined();
});
