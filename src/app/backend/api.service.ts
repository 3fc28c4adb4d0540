/*
 * Turns typed calls into backend requests: each method pairs an endpoint's path with its data and
 * returns the promise of the answer. Calls that accept `force` go through the inherited `cached`;
 * the others use `post`, apart from one `get` on the helper. The methods here keep no state and
 * catch nothing, so a rejection reaches the caller as it comes.
 */
import { Injectable } from '@angular/core';

import { ShopEndpoints } from './endpoints/shop.endpoints';
import type { ApiResponse, ListAnswer } from './types/api-response';
import type {
  BrandRatingListAnswer,
  BrandRatingRequest,
  ContentItemAnswer,
  ContentListAnswer,
  PushDevice,
  PushMessage,
  RecipesAnswer,
  UploadedImage,
} from './types/content';
import type {
  SocialEarnBonusItem,
  SocialEarnBonusList,
  SocialEarnBonusQuery,
  SocialListAnswer,
} from './types/social';
import type { Id } from './types/id';

/**
 * The backend, one operation an endpoint. The endpoints of the other themes are inherited from the
 * files under `endpoints`; here stand content, messages, feedback and social networks.
 */
@Injectable({ providedIn: 'root' })
export class ApiService extends ShopEndpoints {
  contentItem(id: Id): Promise<ContentItemAnswer> {
    return this.post('content-item', { id });
  }

  contentList(request: { category_id: Id; city_id?: Id }): Promise<ContentListAnswer> {
    return this.post('content-list', request);
  }

  contentCategory(id: Id, cityId?: Id, force?: boolean): Promise<ApiResponse> {
    // Without a city, `city_id` is undefined and drops out of the JSON: id 7 alone gives {"id":7}.
    return this.cached('content-category', { id, city_id: cityId }, force);
  }

  pushNotificationList(): Promise<ListAnswer<PushMessage>> {
    return this.post('push-notification-list', {});
  }

  pushNotificationsRead(ids: Id[]): Promise<ApiResponse> {
    return this.post('push-notifications-read', { ids });
  }

  addPushDevice(device: PushDevice): Promise<ApiResponse> {
    // Picks the fields one by one, so anything else that the object carries at run time stays
    // behind, and the browser's fields get the backend's spelling.
    const { id, platform, version, browserName, browserVersion } = device;
    return this.post('add-push-device', {
      id,
      platform,
      version,
      browser_name: browserName,
      browser_version: browserVersion,
    });
  }

  sendFeedbackToStore(): Promise<ApiResponse> {
    // Only the path is handed over; this request has no data to send.
    return this.helper.get('send-feedback-to-store');
  }

  sendBrandRating(request: BrandRatingRequest): Promise<ApiResponse> {
    const { salePointId, orderId, rating, message, type, images } = request;
    // The order's id travels as `purchase_id`, so renaming the field after the app's `orderId`
    // would change the request.
    return this.post('send-brand-rating-with-image', {
      sale_point_id: salePointId,
      purchase_id: orderId,
      rating,
      message,
      type,
      images,
    });
  }

  /** The form holds the picture file under "image". */
  uploadImage(form: FormData): Promise<UploadedImage> {
    // The form goes on as it is. Wrapped in an object and turned into JSON, a FormData would come
    // out as {} and the picture would be lost.
    return this.post('upload-image', form);
  }

  /** The organization travels in the headers; its id is not sent again. */
  getBrandRatingList(_organizationId: string, force?: boolean): Promise<BrandRatingListAnswer> {
    // The request is the same empty object for whatever id is passed, so another id alone makes no
    // other request.
    return this.cached('get-brand-rating-list', {}, force);
  }

  updateQualityReview(request: object, force?: boolean): Promise<ApiResponse> {
    return this.cached('update-quality-review', request, force);
  }

  recipesList(): Promise<RecipesAnswer> {
    return this.post('recipes-list', {});
  }

  socialList(force?: boolean): Promise<SocialListAnswer> {
    // There is no request data; `ApiHelperService.getCacheKey` reads undefined as {}, which gives
    // the key "social-list_{}".
    return this.cached('social-list', undefined, force);
  }

  socialEarnBonusList(force?: boolean): Promise<SocialEarnBonusList> {
    return this.cached('social-earn-bonus-list', undefined, force);
  }

  socialEarnBonusItem(request: SocialEarnBonusQuery, force?: boolean): Promise<SocialEarnBonusItem> {
    return this.cached('social-earn-bonus-item', request, force);
  }

  socialVkGetToken(request: { code: string }): Promise<ApiResponse & { token: string }> {
    // The token in the answer is not kept here: `socialVkPost` and `socialVkGroupJoin` take one
    // from their caller each time.
    return this.post('social-vkontakte-get-token', request);
  }

  socialVkPost(request: { post_id: string; token: string }): Promise<ApiResponse> {
    return this.post('social-vkontakte-post', request);
  }

  socialVkGroupJoin(request: { social_id: string; token: string }): Promise<ApiResponse> {
    return this.post('social-vkontakte-group-join', request);
  }

  socialOdPost(request: { post_id: string; token: string }): Promise<ApiResponse> {
    // No method written in this class fetches a token for this network, so the caller has to bring
    // one.
    return this.post('social-odnoklassniki-post', request);
  }

  socialOdGroupJoin(request: { social_id: string; token: string }): Promise<ApiResponse> {
    return this.post('social-odnoklassniki-group-join', request);
  }

  socialFbPostApprove(request: { post_id: string }): Promise<ApiResponse> {
    return this.post('social-facebook-post-approve', request);
  }

  socialFbGroupJoinApprove(request: { social_id: string }): Promise<ApiResponse> {
    return this.post('social-facebook-group-join-approve', request);
  }
}
