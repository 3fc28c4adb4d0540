/*
 * Maps each sheet's name to its title, a loader for its class and, for all but two, a height. The
 * loaders are functions around dynamic imports, so reading this table loads none of the screens; a
 * screen's code comes when its loader is called. Each key equals the name of the class its loader
 * picks, and since openers use the key, renaming one means changing the openers as well. The table
 * has no type annotation on purpose of inference: TypeScript keeps the exact keys and the type of
 * each entry, which a wide record type would lose.
 */
import { sheet } from '../core/sheets/sheet';

/**
 * Five entries share this one import, so opening the first of them loads the code of them all, and
 * going on from login to the code or to registration needs no further download. Repeated calls
 * don't run the module again: the loader hands back the one it already has. The country sheet is
 * imported separately and stays out of this bundle.
 */
const signIn = () => import('../auth/sign-in-sheets');

/**
 * Every screen that opens as a sheet, by the name its openers give to `openModal`. Inputs and answer
 * are read off the screen's class; the height is the usual one.
 */
export const SHEETS = {
  // Everywhere
  UrlInternalModal: sheet(
    'Страница',
    () => import('../core/pages/url-internal.modal').then((m) => m.UrlInternalModal),
    'large-height',
  ),
  CrossModal: sheet('Предложения', () => import('../content/cross/cross.modal').then((m) => m.CrossModal)),
  CitiesListPage: sheet(
    'Выбор города',
    () => import('../navigation/cities-list/cities-list.page').then((m) => m.CitiesListPage),
    'large-height',
  ),

  // Sign-in
  LoginPage: sheet('Вход и регистрация', () => signIn().then((m) => m.LoginPage), 'large-height'),
  LoginConfirmPage: sheet(
    'Код подтверждения',
    () => signIn().then((m) => m.LoginConfirmPage),
    'large-height',
  ),
  RegistrationPage: sheet('Регистрация', () => signIn().then((m) => m.RegistrationPage), 'large-height'),
  AgreementPage: sheet('Условия', () => signIn().then((m) => m.AgreementPage), 'large-height'),
  AddChildrenModalComponent: sheet(
    'Дети',
    () => signIn().then((m) => m.AddChildrenModalComponent),
    'auto-height',
  ),
  SetCountryModalComponent: sheet(
    'Выбор страны',
    () => import('../auth/set-country/set-country.modal').then((m) => m.SetCountryModalComponent),
    'large-height',
  ),

  // Loyalty
  OrderCodePage: sheet(
    'Код для кассы',
    () => import('../loyalty/order-code/order-code.page').then((m) => m.OrderCodePage),
    'large-height',
  ),
  OrderCodeTypePage: sheet(
    'Выбор кода',
    () => import('../loyalty/order-code-type/order-code-type.page').then((m) => m.OrderCodeTypePage),
    'auto-height',
  ),
  ProfileBonusModalComponent: sheet(
    'Баланс бонусов',
    () => import('../loyalty/transactions/profile-bonus.modal').then((m) => m.ProfileBonusModalComponent),
    'auto-height',
  ),
  ProfileStatusModal: sheet(
    'Статус',
    () => import('../loyalty/status/profile-status.modal').then((m) => m.ProfileStatusModal),
    'auto-height',
  ),
  PurchaseShowModal: sheet(
    'Заказ',
    () => import('../loyalty/purchases/purchase-show.modal').then((m) => m.PurchaseShowModal),
    'auto-height',
  ),
  ShtampsMoreModal: sheet(
    'Штампики',
    () => import('../loyalty/stamps/more/shtamps-more.modal').then((m) => m.ShtampsMoreModal),
    'auto-height',
  ),

  // Profile
  ProfilePresentItemModal: sheet(
    'Подарок',
    () => import('../profile/presents/present-item.modal').then((m) => m.ProfilePresentItemModal),
    'medium-height',
  ),
  ProfilePresentModal: sheet(
    'Подарки',
    () => import('../profile/presents/present-list.modal').then((m) => m.ProfilePresentModal),
    'medium-height',
  ),

  // Sale points and addresses
  DeliveryAddressAddModal: sheet(
    'Добавить адрес',
    () => import('../places/addresses/delivery-address-add.modal').then((m) => m.DeliveryAddressAddModal),
    'large-height',
  ),
  DeliveryAddressListModal: sheet(
    'Выбор адреса',
    () => import('../places/addresses/delivery-address-list.modal').then((m) => m.DeliveryAddressListModal),
    'auto-height',
  ),
  DeliveryAddressMapAddModal: sheet(
    'Адрес на карте',
    () =>
      import('../places/addresses/delivery-address-map-add.modal').then((m) => m.DeliveryAddressMapAddModal),
    'large-height',
  ),
  OrderSalePointListModal: sheet(
    'Выбор кафе',
    () => import('../places/sale-points/order-sale-point-list.modal').then((m) => m.OrderSalePointListModal),
    'large-height',
  ),
  SalePointFullInfoModal: sheet(
    'О кафе',
    () => import('../places/sale-points/sale-point-full-info.modal').then((m) => m.SalePointFullInfoModal),
    'large-height',
  ),
  SalePointListModal: sheet(
    'Выбор кафе',
    () => import('../places/pickers/sale-point-list.modal').then((m) => m.SalePointListModal),
    'auto-height',
  ),
  SalePointShortInfoModal: sheet(
    'Кафе на карте',
    () => import('../places/sale-points/sale-point-short-info.modal').then((m) => m.SalePointShortInfoModal),
    'smallest-height',
  ),

  // Shop, cart and payment
  AcquiringCardAddModal: sheet(
    'Добавить карту',
    () => import('../checkout/bank/acquiring-card-add.modal').then((m) => m.AcquiringCardAddModal),
    'large-height',
  ),
  AcquiringCardListModal: sheet(
    'Банковские карты',
    () => import('../checkout/card-list/acquiring-card-list.modal').then((m) => m.AcquiringCardListModal),
    'auto-height',
  ),
  CutleryModal: sheet(
    'Приборы',
    () => import('../checkout/cutlery/cutlery.modal').then((m) => m.CutleryModal),
    'auto-height',
  ),
  OrderListModal: sheet(
    'Выбор заказа',
    () => import('../places/pickers/order-list.modal').then((m) => m.OrderListModal),
    'auto-height',
  ),
  OrderParamsModal: sheet(
    'Оформление заказа',
    () => import('../cart/order-params/order-params.modal').then((m) => m.OrderParamsModal),
    'auto-height',
  ),
  OrderTimeModal: sheet(
    'Время заказа',
    () => import('../cart/order-time/order-time.modal').then((m) => m.OrderTimeModal),
    'auto-height',
  ),
  ShopCustomerInfoModal: sheet(
    'Данные для связи',
    () => import('../cart/customer-info/customer-info.modal').then((m) => m.ShopCustomerInfoModal),
    'auto-height',
  ),
  ShopOrderResultModal: sheet(
    'Результат заказа',
    () => import('../checkout/result/shop-order-result.modal').then((m) => m.ShopOrderResultModal),
    'auto-height',
  ),
  ShopPaymentModal: sheet('Оплата', () =>
    import('../checkout/bank/shop-payment.modal').then((m) => m.ShopPaymentModal),
  ),
  ShopPaymentTypeModal: sheet(
    'Способ оплаты',
    () => import('../cart/payment-type/payment-type.modal').then((m) => m.ShopPaymentTypeModal),
    'auto-height',
  ),
  ShopProductKitSelectModalComponent: sheet(
    'Состав набора',
    () =>
      import('../shop/kit/shop-product-kit-select.modal').then((m) => m.ShopProductKitSelectModalComponent),
    'large-height',
  ),
  ShopProductViewComboItemModal: sheet(
    'Выбор блюда',
    () =>
      import('../shop/kit/shop-product-view-combo-item.modal').then((m) => m.ShopProductViewComboItemModal),
    'large-height',
  ),
  ShopProductViewComboModal: sheet(
    'Комбо',
    () => import('../shop/kit/shop-product-view-combo.modal').then((m) => m.ShopProductViewComboModal),
    'large-height',
  ),
  ShopProductViewModal: sheet(
    'Блюдо',
    () => import('../shop/product/shop-product-view.modal').then((m) => m.ShopProductViewModal),
    'auto-height',
  ),

  // At the table, booking
  PrepaymentListModalComponent: sheet(
    'Предварительный счет',
    () => import('../table-order/header/prepayment-list.modal').then((m) => m.PrepaymentListModalComponent),
    'auto-height',
  ),
  RegistrationDeskModalComponent: sheet(
    'Регистрация стола',
    () =>
      import('../table-order/registration/registration-desk.modal').then(
        (m) => m.RegistrationDeskModalComponent,
      ),
    'large-height',
  ),
  SignupModal: sheet(
    'Бронирование стола',
    () => import('../table-order/booking/signup.modal').then((m) => m.SignupModal),
    'medium-height',
  ),
  SignupServiceListModal: sheet(
    'Выбор услуги',
    () => import('../table-order/booking/signup-service-list.modal').then((m) => m.SignupServiceListModal),
    'auto-height',
  ),

  // Content
  ContentShowModal: sheet(
    'Новость',
    () => import('../content/articles/content-show.modal').then((m) => m.ContentShowModal),
    'auto-height',
  ),
  DefaultContentModalComponent: sheet(
    'Новость',
    () => import('../content/articles/default-content.modal').then((m) => m.DefaultContentModalComponent),
    'medium-height',
  ),
  FeedbackAddModal: sheet(
    'Отзыв',
    () => import('../content/feedback/feedback-add.modal').then((m) => m.FeedbackAddModal),
    'auto-height',
  ),
  MessagesListModal: sheet(
    'Сообщения',
    () => import('../content/messages/messages-list.modal').then((m) => m.MessagesListModal),
    'large-height',
  ),
};
