/*
 * Sends the requests for sale points, addresses, the catalog, orders, bank cards, tables and
 * booking. Lists that many screens can reuse go through the cache and take a force flag, while
 * actions and states that change quickly are posted each time. Placing and editing an order pass
 * through the balance service's move(), inherited by way of the loyalty endpoints. Paths of the
 * guest's actions are also listed in changes.ts, and the two must agree.
 */
import type { ApiResponse, ListAnswer } from '../types/api-response';
import type { AcquiringCardQuery, AcquiringCardsAnswer, CardRegistration } from '../types/card';
import type {
  CatalogQuery,
  ProductCatalogAnswer,
  ProductListPageAnswer,
  RecommendationAnswer,
  RootCategoryAnswer,
} from '../types/catalog';
import type {
  CalcCartRequest,
  CalculatedCart,
  DeliveryIntervalsAnswer,
  EditedOrderAnswer,
  EditOrderRequest,
  PaymentStatusAnswer,
  PlacedOrderAnswer,
  PlaceOrderRequest,
  PresentEntry,
} from '../types/order';
import type { Id } from '../types/id';
import type {
  DeliveryAddress,
  NamedPlace,
  NearestSalePointAnswer,
  SalePointFilter,
  SalePointInfo,
  SalePointListAnswer,
} from '../types/place';
import type {
  PrepaymentBill,
  RegisterTableAnswer,
  SignupPageAnswer,
  SignUpRequest,
  TableStatusAnswer,
} from '../types/table';
import { LoyaltyEndpoints } from './loyalty.endpoints';

/** Sale points, addresses, catalog, orders, bank cards, tables and booking. */
export abstract class ShopEndpoints extends LoyaltyEndpoints {
  salePointList(filter: SalePointFilter, force?: boolean): Promise<SalePointListAnswer> {
    // The copy keeps the request as it was at the call, even if the caller changes its filter
    // afterwards.
    return this.cached('sale-point-list', { ...filter }, force);
  }

  selfSalePointList(filter: SalePointFilter = {}, force?: boolean): Promise<SalePointListAnswer> {
    return this.cached('self-sale-point-list', { ...filter }, force);
  }

  salePointInfo(id: Id, force?: boolean): Promise<SalePointInfo> {
    return this.cached('sale-point-info', { sale_point_id: id }, force);
  }

  /**
   * Takes the id of an address, not its text.
   */
  getNearestSalePoint(request: { address_id: Id; brand_id?: Id }): Promise<NearestSalePointAnswer> {
    return this.post('get-nearest-sale-point', request);
  }

  /**
   * Not cached, so a list read after an address was added or deleted comes from the backend.
   */
  shippingAddressList(): Promise<ListAnswer<DeliveryAddress>> {
    return this.post('shop-shipping-address-list');
  }

  /**
   * The type leaves out the id, which a new address doesn't have yet. The answer isn't typed as a
   * list, so a caller who needs the addresses reads them again, unlike after a deletion.
   */
  shippingAddressAdd(address: Partial<Omit<DeliveryAddress, 'id'>>): Promise<ApiResponse> {
    return this.post('shop-shipping-address-add', address);
  }

  /** Answers with the addresses that remain. */
  shippingAddressDelete(request: { id: Id }): Promise<ListAnswer<DeliveryAddress>> {
    return this.post('shop-shipping-address-delete', request);
  }

  iikoCityList(name: string): Promise<ListAnswer<NamedPlace>> {
    return this.post('iiko-city-list', { name });
  }

  /**
   * Needs the id of a city, such as one from iikoCityList.
   */
  iikoStreetList(cityId: Id, name: string): Promise<ListAnswer<NamedPlace>> {
    return this.post('iiko-street-list', { city_id: cityId, name });
  }

  /** The whole catalog, a category with its products after the other. */
  productList(request: CatalogQuery, force?: boolean): Promise<ProductCatalogAnswer> {
    // Read at each call, so the size is the one the platform gives at that moment.
    const { width, height } = this.platform;
    const screen = { device_screen_width: width, device_screen_height: height };
    // The screen is spread last and wins over fields of the same name in the request. A 390 by 844
    // screen adds device_screen_width 390 and device_screen_height 844.
    return this.cached('product-list-no-auth-hierarchical', { ...request, ...screen }, force);
  }

  shopRootCategoryListPage(request: CatalogQuery, force?: boolean): Promise<RootCategoryAnswer> {
    return this.cached('shop-root-category-list-page', request, force);
  }

  shopProductListPage(request: CatalogQuery, force?: boolean): Promise<ProductListPageAnswer> {
    return this.cached('shop-product-list-page', request, force);
  }

  shopProductSearchListPage(request: CatalogQuery, force?: boolean): Promise<ProductListPageAnswer> {
    return this.cached('shop-product-search-list-page', request, force);
  }

  relatedProductsRecommendation(request: { products_ids: string[] }): Promise<RecommendationAnswer> {
    return this.post('related-products-recommendation', request);
  }

  /**
   * Posted without move(): a calculation doesn't make the shown balance old, though its path is
   * among the guest's changes because it tells the backend his dishes.
   */
  shopCalcCart(request: CalcCartRequest): Promise<CalculatedCart> {
    return this.post('shop-calc-cart', request);
  }

  /** An order may spend bonuses, and bring new ones. */
  shopPlaceOrder(request: PlaceOrderRequest): Promise<PlacedOrderAnswer> {
    // If the connection breaks, the order may still have been placed, so the balance stays old in
    // every place. A refusal brings back the earlier state, provided no other move has begun
    // meanwhile.
    return this.balance.move(() => this.post('shop-place-order', request));
  }

  /**
   * An edit can alter the bonuses spent as placing does, so it has to be a move too.
   */
  shopEditOrder(request: EditOrderRequest): Promise<EditedOrderAnswer> {
    return this.balance.move(() => this.post('shop-edit-order', request));
  }

  giftList(request: { product_showcase_id: Id }): Promise<ListAnswer<PresentEntry>> {
    return this.post('gift-list', request);
  }

  deliveryInterval(request: object = {}): Promise<DeliveryIntervalsAnswer> {
    return this.post('delivery-intervals', request);
  }

  /**
   * After a card was added or deleted, pass force; a stored list that is still fresh would be
   * answered otherwise.
   */
  loadAcquiringCard(request: AcquiringCardQuery, force?: boolean): Promise<AcquiringCardsAnswer> {
    return this.cached('acquiring-client-buyer-card-list', request, force);
  }

  /**
   * Counts as a change in spite of its name, so it isn't a harmless read to repeat or preload.
   */
  loadAcquiringCardRegistration(request: { acquiring_id: string }): Promise<CardRegistration> {
    return this.post('acquiring-card-registration-url', request);
  }

  deleteAcquiringCard(request: { card_id: Id }): Promise<ApiResponse> {
    return this.post('acquiring-card-delete', request);
  }

  /**
   * Posted each time, since a stored status would hide that the payment has moved on.
   */
  acquiringStatus(request: { payment_id: Id }): Promise<PaymentStatusAnswer> {
    return this.post('acquiring-payment-status', request);
  }

  registerDesk(request: { code_qr: string }): Promise<RegisterTableAnswer> {
    return this.post('register-table', request);
  }

  closeDesk(request: { code_qr: string }): Promise<ApiResponse> {
    return this.post('close-table', request);
  }

  /**
   * Only reads the table, so its path isn't among the changes, unlike those for registering and
   * closing it.
   */
  statusDesk(request: { code_qr: string }): Promise<TableStatusAnswer> {
    return this.post('get-table-status', request);
  }

  /**
   * Asks by the order's id, while the table requests above go by the QR code.
   */
  prepaymentBill(request: { order_id: Id }): Promise<PrepaymentBill> {
    return this.post('get-order', request);
  }

  callWaiter(request: { type: number }): Promise<ApiResponse> {
    return this.post('call-waiter', request);
  }

  /**
   * Has no request data, so there is nothing but force to tell one call from another.
   */
  signupPage(force?: boolean): Promise<SignupPageAnswer> {
    return this.cached('signup-page', undefined, force);
  }

  /**
   * Only datetime is renamed, to sign_up_at; the other fields keep their names. They are picked
   * one by one, so a field added to SignUpRequest isn't sent until it is named here.
   */
  signUp({ datetime, comment, service, salePointId, person }: SignUpRequest): Promise<ApiResponse> {
    return this.post('sign-up', { sign_up_at: datetime, comment, service, salePointId, person });
  }
}
