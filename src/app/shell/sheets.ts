import type { Type } from '@angular/core';

type SheetScreen = () => Promise<Type<unknown>>;

const signIn = () => import('../auth/sign-in-sheets');
const standIn: SheetScreen = () => import('./stand-in/stand-in.sheet').then((m) => m.StandInSheet);

/** How to load each screen that opens as a sheet, by the name its openers give as `component`. */
export const SHEETS: Record<string, SheetScreen> = {
  // Everywhere
  UrlInternalModal: () => import('../core/pages/url-internal.modal').then((m) => m.UrlInternalModal),
  CrossModal: () => import('../core/pages/cross.modal').then((m) => m.CrossModal),
  CitiesListPage: () => import('../navigation/cities-list/cities-list.page').then((m) => m.CitiesListPage),

  // Sign-in
  LoginPage: () => signIn().then((m) => m.LoginPage),
  LoginConfirmPage: () => signIn().then((m) => m.LoginConfirmPage),
  RegistrationPage: () => signIn().then((m) => m.RegistrationPage),
  AgreementPage: () => signIn().then((m) => m.AgreementPage),
  AddChildrenModalComponent: () => signIn().then((m) => m.AddChildrenModalComponent),
  SetCountryModalComponent: () =>
    import('../auth/set-country/set-country.modal').then((m) => m.SetCountryModalComponent),

  // Loyalty
  OrderCodePage: () => import('../loyalty/order-code/order-code.page').then((m) => m.OrderCodePage),
  OrderCodeTypePage: () =>
    import('../loyalty/order-code-type/order-code-type.page').then((m) => m.OrderCodeTypePage),
  ProfileBonusModalComponent: () =>
    import('../loyalty/transactions/profile-bonus.modal').then((m) => m.ProfileBonusModalComponent),
  ProfileStatusModal: () =>
    import('../loyalty/status/profile-status.modal').then((m) => m.ProfileStatusModal),
  PurchaseShowModal: () =>
    import('../loyalty/purchases/purchase-show.modal').then((m) => m.PurchaseShowModal),
  ShtampsMoreModal: () => import('../loyalty/stamps/more/shtamps-more.modal').then((m) => m.ShtampsMoreModal),

  // Profile
  ProfilePresentItemModal: standIn,
  ProfilePresentModal: standIn,

  // Sale points and addresses
  DeliveryAddressAddModal: standIn,
  DeliveryAddressListModal: standIn,
  DeliveryAddressMapAddModal: standIn,
  OrderSalePointListModal: standIn,
  SalePointFullInfoModal: standIn,
  SalePointListModal: standIn,
  SalePointShortInfoModal: standIn,

  // Shop, cart and payment
  AcquiringCardAddModal: standIn,
  AcquiringCardListModal: () =>
    import('../checkout/card-list/acquiring-card-list.modal').then((m) => m.AcquiringCardListModal),
  CutleryModal: standIn,
  OrderListModal: standIn,
  OrderParamsModal: standIn,
  OrderTimeModal: standIn,
  ShopCustomerInfoModal: standIn,
  ShopOrderResultModal: standIn,
  ShopPaymentModal: standIn,
  ShopPaymentTypeModal: standIn,
  ShopProductKitSelectModalComponent: standIn,
  ShopProductViewComboItemModal: standIn,
  ShopProductViewComboModal: standIn,
  ShopProductViewModal: standIn,

  // At the table, booking
  PrepaymentListModalComponent: standIn,
  RegistrationDeskModalComponent: standIn,
  SignupModal: standIn,
  SignupServiceListModal: standIn,

  // Content
  ContentShowModal: standIn,
  DefaultContentModalComponent: standIn,
  FeedbackAddModal: standIn,
  MessagesListModal: standIn,
};
