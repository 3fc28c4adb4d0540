/**
 * What the guest does by these requests. One goes out only from a tab that shows how things stand; whatever the app
 * asks or tells by itself is none of them.
 */
const CHANGES: ReadonlySet<string> = new Set([
  // Who he is
  'send-register-confirmation-code',
  'auth-register',
  'auth-login',
  'logout',
  'clear-client-buyer',
  'buyer-update',
  'card-activate',
  // Bonuses and friends
  'present-bonus',
  'activate-promocode',
  'referral-invite',
  'send-buyer-order-code',
  'social-vkontakte-post',
  'social-vkontakte-group-join',
  'social-odnoklassniki-post',
  'social-odnoklassniki-group-join',
  'social-facebook-post-approve',
  'social-facebook-group-join-approve',
  // Orders, tables and bookings. A calculation tells his dishes to whoever has signed in since.
  'shop-calc-cart',
  'shop-place-order',
  'shop-edit-order',
  'register-table',
  'close-table',
  'call-waiter',
  'sign-up',
  // Addresses and cards
  'shop-shipping-address-add',
  'shop-shipping-address-delete',
  'acquiring-card-registration-url',
  'acquiring-card-delete',
  // His opinion
  'upload-image',
  'send-brand-rating-with-image',
  'update-quality-review',
]);

export const changesSomething = (path: string): boolean => CHANGES.has(path);
