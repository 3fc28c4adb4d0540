import { sheet } from '../core/sheets/sheet';

const signIn = () => import('../auth/sign-in-sheets');

/**
 * Every screen that opens as a sheet, by the name its openers give to `openModal`. Inputs and answer
 * are read off the screen's class; the height is the usual one.
 */
export const SHEETS = {
  // Everywhere
  UrlInternalModal: sheet(
    () => import('../core/pages/url-internal.modal').then((m) => m.UrlInternalModal),
    'large-height',
  ),
  CrossModal: sheet(() => import('../content/cross/cross.modal').then((m) => m.CrossModal)),
  CitiesListPage: sheet(
    () => import('../navigation/cities-list/cities-list.page').then((m) => m.CitiesListPage),
    'large-height',
  ),

  // Sign-in
  LoginPage: sheet(() => signIn().then((m) => m.LoginPage), 'large-height'),
  LoginConfirmPage: sheet(() => signIn().then((m) => m.LoginConfirmPage), 'large-height'),
  RegistrationPage: sheet(() => signIn().then((m) => m.RegistrationPage), 'large-height'),
  AgreementPage: sheet(() => signIn().then((m) => m.AgreementPage), 'large-height'),
  AddChildrenModalComponent: sheet(() => signIn().then((m) => m.AddChildrenModalComponent), 'auto-height'),
  SetCountryModalComponent: sheet(
    () => import('../auth/set-country/set-country.modal').then((m) => m.SetCountryModalComponent),
    'large-height',
  ),

  // Loyalty
  OrderCodePage: sheet(
    () => import('../loyalty/order-code/order-code.page').then((m) => m.OrderCodePage),
    'large-height',
  ),
  OrderCodeTypePage: sheet(
    () => import('../loyalty/order-code-type/order-code-type.page').then((m) => m.OrderCodeTypePage),
    'auto-height',
  ),
  ProfileBonusModalComponent: sheet(
    () => import('../loyalty/transactions/profile-bonus.modal').then((m) => m.ProfileBonusModalComponent),
    'auto-height',
  ),
  ProfileStatusModal: sheet(
    () => import('../loyalty/status/profile-status.modal').then((m) => m.ProfileStatusModal),
    'auto-height',
  ),
  PurchaseShowModal: sheet(
    () => import('../loyalty/purchases/purchase-show.modal').then((m) => m.PurchaseShowModal),
    'auto-height',
  ),
  ShtampsMoreModal: sheet(
    () => import('../loyalty/stamps/more/shtamps-more.modal').then((m) => m.ShtampsMoreModal),
    'auto-height',
  ),

  // Profile
  ProfilePresentItemModal: sheet(
    () => import('../profile/presents/present-item.modal').then((m) => m.ProfilePresentItemModal),
    'medium-height',
  ),
  ProfilePresentModal: sheet(
    () => import('../profile/presents/present-list.modal').then((m) => m.ProfilePresentModal),
    'medium-height',
  ),

  // Sale points and addresses
  DeliveryAddressAddModal: sheet(
    () => import('../places/addresses/delivery-address-add.modal').then((m) => m.DeliveryAddressAddModal),
    'large-height',
  ),
  DeliveryAddressListModal: sheet(
    () => import('../places/addresses/delivery-address-list.modal').then((m) => m.DeliveryAddressListModal),
    'auto-height',
  ),
  DeliveryAddressMapAddModal: sheet(
    () =>
      import('../places/addresses/delivery-address-map-add.modal').then((m) => m.DeliveryAddressMapAddModal),
    'large-height',
  ),
  OrderSalePointListModal: sheet(
    () => import('../places/sale-points/order-sale-point-list.modal').then((m) => m.OrderSalePointListModal),
    'large-height',
  ),
  SalePointFullInfoModal: sheet(
    () => import('../places/sale-points/sale-point-full-info.modal').then((m) => m.SalePointFullInfoModal),
    'large-height',
  ),
  SalePointListModal: sheet(
    () => import('../places/pickers/sale-point-list.modal').then((m) => m.SalePointListModal),
    'auto-height',
  ),
  SalePointShortInfoModal: sheet(
    () => import('../places/sale-points/sale-point-short-info.modal').then((m) => m.SalePointShortInfoModal),
    'smallest-height',
  ),

  // Shop, cart and payment
  AcquiringCardAddModal: sheet(
    () => import('../checkout/bank/acquiring-card-add.modal').then((m) => m.AcquiringCardAddModal),
    'large-height',
  ),
  AcquiringCardListModal: sheet(
    () => import('../checkout/card-list/acquiring-card-list.modal').then((m) => m.AcquiringCardListModal),
    'auto-height',
  ),
  CutleryModal: sheet(
    () => import('../checkout/cutlery/cutlery.modal').then((m) => m.CutleryModal),
    'auto-height',
  ),
  OrderListModal: sheet(
    () => import('../places/pickers/order-list.modal').then((m) => m.OrderListModal),
    'auto-height',
  ),
  OrderParamsModal: sheet(
    () => import('../cart/order-params/order-params.modal').then((m) => m.OrderParamsModal),
    'auto-height',
  ),
  OrderTimeModal: sheet(
    () => import('../cart/order-time/order-time.modal').then((m) => m.OrderTimeModal),
    'auto-height',
  ),
  ShopCustomerInfoModal: sheet(
    () => import('../cart/customer-info/customer-info.modal').then((m) => m.ShopCustomerInfoModal),
    'auto-height',
  ),
  ShopOrderResultModal: sheet(
    () => import('../checkout/result/shop-order-result.modal').then((m) => m.ShopOrderResultModal),
    'auto-height',
  ),
  ShopPaymentModal: sheet(() =>
    import('../checkout/bank/shop-payment.modal').then((m) => m.ShopPaymentModal),
  ),
  ShopPaymentTypeModal: sheet(
    () => import('../cart/payment-type/payment-type.modal').then((m) => m.ShopPaymentTypeModal),
    'auto-height',
  ),
  ShopProductKitSelectModalComponent: sheet(
    () =>
      import('../shop/kit/shop-product-kit-select.modal').then((m) => m.ShopProductKitSelectModalComponent),
    'large-height',
  ),
  ShopProductViewComboItemModal: sheet(
    () =>
      import('../shop/kit/shop-product-view-combo-item.modal').then((m) => m.ShopProductViewComboItemModal),
    'large-height',
  ),
  ShopProductViewComboModal: sheet(
    () => import('../shop/kit/shop-product-view-combo.modal').then((m) => m.ShopProductViewComboModal),
    'large-height',
  ),
  ShopProductViewModal: sheet(
    () => import('../shop/product/shop-product-view.modal').then((m) => m.ShopProductViewModal),
    'auto-height',
  ),

  // At the table, booking
  PrepaymentListModalComponent: sheet(
    () => import('../table-order/header/prepayment-list.modal').then((m) => m.PrepaymentListModalComponent),
    'auto-height',
  ),
  RegistrationDeskModalComponent: sheet(
    () =>
      import('../table-order/registration/registration-desk.modal').then(
        (m) => m.RegistrationDeskModalComponent,
      ),
    'large-height',
  ),
  SignupModal: sheet(
    () => import('../table-order/booking/signup.modal').then((m) => m.SignupModal),
    'medium-height',
  ),
  SignupServiceListModal: sheet(
    () => import('../table-order/booking/signup-service-list.modal').then((m) => m.SignupServiceListModal),
    'auto-height',
  ),

  // Content
  ContentShowModal: sheet(
    () => import('../content/articles/content-show.modal').then((m) => m.ContentShowModal),
    'auto-height',
  ),
  DefaultContentModalComponent: sheet(
    () => import('../content/articles/default-content.modal').then((m) => m.DefaultContentModalComponent),
    'medium-height',
  ),
  FeedbackAddModal: sheet(
    () => import('../content/feedback/feedback-add.modal').then((m) => m.FeedbackAddModal),
    'auto-height',
  ),
  MessagesListModal: sheet(
    () => import('../content/messages/messages-list.modal').then((m) => m.MessagesListModal),
    'large-height',
  ),
};
