import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '../../backend/api.service';
import { AlertService } from '../../core/alert/alert.service';
import { AppSettingsStateService } from '../../core/app-settings/app-settings-state.service';
import { NavService } from '../../core/nav/nav.service';
import { OrgService } from '../../core/org/org.service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl.service';
import { VariablesStateService } from '../../core/variables/variables-state.service';
import { ShopSettingsStore } from '../../ordering/shop-settings/shop-settings.store';
import { CameraDevice } from '../../platform/camera-device';
import { PlatformService } from '../../platform/platform.service';
import { FeedbackAddModal } from './feedback-add.modal';
import { StoreReviewService } from './store-review.service';

const purchase = (id: string, order_type: number | null) => ({
  id,
  order_type,
  date: '2026-03-05 14:30:00',
  payment_amount: 500,
  physical_sale_point_id: `cafe of ${id}`,
  physical_sale_point_name: 'На Рубинштейна',
});

const PURCHASES = [purchase('till', null), purchase('brought', 10), purchase('collected', 20)];

async function openForm(orderFromPurchase?: string, purchaseList = async () => ({ list: PURCHASES })) {
  const sendBrandRating = vi.fn(async (_request: object) => ({ success: true }));
  const services = [
    [ApiService, { purchaseList, sendBrandRating }],
    [AlertService, { alert: async () => true, error: async () => true }],
    [AppSettingsStateService, { is_feedback_text_enable: true }],
    [CameraDevice, {}],
    [ModalCtrlService, {}],
    [NavService, {}],
    [OrgService, { edition: {} }],
    [PlatformService, {}],
    [StoreReviewService, { suggest: async () => undefined }],
    [VariablesStateService, { getVariable: () => 'кафе' }],
    [
      ShopSettingsStore,
      {
        is_feedback_disabled: signal(false),
        is_individual_delivery_payment: signal(false),
        delivery_payment_groups: signal([]),
        is_take_away_enabled: signal(true),
        is_delivery_enabled: signal(true),
      },
    ],
  ] as const;
  TestBed.configureTestingModule({
    providers: services.map(([provide, useValue]) => ({ provide, useValue })),
  });
  const fixture = TestBed.createComponent(FeedbackAddModal);
  fixture.componentInstance.modal = { dismiss: async () => true } as unknown as HTMLIonModalElement;
  fixture.componentRef.setInput('orderFromPurchase', orderFromPurchase);
  await fixture.whenStable();
  const tap = async (text: string) => {
    const buttons = [...fixture.nativeElement.querySelectorAll('button, ion-button')] as HTMLElement[];
    buttons.find((button) => button.textContent?.trim() === text)?.click();
    await fixture.whenStable();
  };
  return { fixture, tap, sent: () => sendBrandRating.mock.calls.map(([request]) => request) };
}

it.each([
  ['brought', { type: 'delivery', orderId: 'brought', salePointId: null }],
  ['collected', { type: 'takeAway', orderId: 'collected', salePointId: null }],
  ['till', { type: 'restaurant', orderId: null, salePointId: 'cafe of till' }],
  ['unknown', { type: 'restaurant', orderId: null, salePointId: 'cafe of till' }],
])('rates the purchase it was opened from: %s', async (id, request) => {
  const { tap, sent } = await openForm(id);
  await tap('Отправить');
  expect(sent()).toEqual([{ ...request, rating: 5, message: '', images: [] }]);
});

it('sends what there is of a buyer without purchases', async () => {
  const { tap, sent } = await openForm(undefined, () => Promise.reject(new Error('no connection')));
  await tap('Отправить');
  expect(sent()).toMatchObject([{ type: 'restaurant', orderId: null, salePointId: null }]);
});
