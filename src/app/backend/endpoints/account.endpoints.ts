/*
 * Turns calls about the buyer, start-up and the main page into backend paths and request bodies,
 * and hands them to the helpers inherited from Endpoints. Plain posts carry actions and answers
 * that aren't stored, while buyer info, start-up, the menu and the main page go through the cache.
 * The main page also consults the balance service, which subclasses share for requests that move
 * bonuses.
 */
import { inject } from '@angular/core';
import { BalanceService } from '../balance.service';
import type { ApiResponse } from '../types/api-response';
import type { AppStartAnswer, AppStartRequest, CityQuery } from '../types/app-start';
import type { BonusAnswer, BuyerInfo, RegistrationRequest } from '../types/buyer';
import type { CrossUrlAnswer, UnreadMessagesAnswer } from '../types/content';
import type { MainPageAnswer } from '../types/main-page';
import type { MainMenuAnswer } from '../types/menu';
import { Endpoints } from './endpoints';

/** Sign-in, the buyer's account, start-up, menus and the main page. */
export abstract class AccountEndpoints extends Endpoints {
  /**
   * Protected because the subclasses wrap gifts, promo codes and orders in its move().
   */
  protected readonly balance = inject(BalanceService);

  /** The organization travels in the headers; its id is not sent again. */
  sendRegisterConfirmationCode(_organizationId: string, phone: string): Promise<ApiResponse> {
    return this.post('send-register-confirmation-code', { phone });
  }

  /**
   * Maps the form's camelCase names to the backend's. There are four fixed slots for children, so
   * a fifth would need new fields here and in RegistrationRequest.
   */
  authRegister(buyer: RegistrationRequest): Promise<BonusAnswer> {
    return this.post('auth-register', {
      phone: buyer.phone,
      code: buyer.code,
      name: buyer.name,
      surname: buyer.surname,
      gender: buyer.gender,
      email: buyer.email,
      birth_date: buyer.birthDate,
      referral_code: buyer.referralCode,
      is_agreed_receive_electronic_receipt: buyer.isElectronicReceipt,
      child1_birth_date: buyer.firstChildBirthDate,
      child1_name: buyer.firstChildName,
      child1_gender: buyer.firstChildGender,
      child2_birth_date: buyer.secondChildBirthDate,
      child2_name: buyer.secondChildName,
      child2_gender: buyer.secondChildGender,
      child3_birth_date: buyer.thirdChildBirthDate,
      child3_name: buyer.thirdChildName,
      child3_gender: buyer.thirdChildGender,
      child4_birth_date: buyer.fourthChildBirthDate,
      child4_name: buyer.fourthChildName,
      child4_gender: buyer.fourthChildGender,
    });
  }

  /**
   * Only asks the backend. The session on the device changes through AuthService.login, to be
   * called after this has succeeded.
   */
  authLogin(phone: string, code: string): Promise<ApiResponse> {
    return this.post('auth-login', { phone, code });
  }

  /**
   * The answer is also kept for reading offline; pass force when the present data matter, as
   * passLoginToZentor does.
   */
  buyerInfo(force?: boolean): Promise<BuyerInfo> {
    return this.cachedForOffline('buyer-info', {}, force);
  }

  /**
   * The path is listed in changes.ts, as are those of the other actions of the guest here. Rename
   * one in both places, or changesSomething() no longer recognizes it.
   */
  buyerUpdate(fields: object): Promise<BonusAnswer> {
    return this.post('buyer-update', fields);
  }

  /** Deletes the buyer's account. */
  clearClientBuyer(): Promise<ApiResponse> {
    return this.post('clear-client-buyer', {});
  }

  /**
   * Tells the backend only; AuthService.logout forgets the buyer on the device.
   */
  logout(): Promise<ApiResponse> {
    return this.post('logout', {});
  }

  appStart(request: AppStartRequest, force?: boolean): Promise<AppStartAnswer> {
    return this.cachedForOffline('app-start', request, force);
  }

  mainMenu(request: CityQuery, force?: boolean): Promise<MainMenuAnswer> {
    return this.cached('main-menu', request, force);
  }

  /** A stored answer with a balance of before the last gift is worth nothing. */
  mainPage(requestData: CityQuery, force?: boolean): Promise<MainPageAnswer> {
    // A function, so the balance is looked at when the stored answer is weighed, not when the
    // request is built. After a gift, 'card' is old until show('card', answer) gets an answer
    // asked for since. Calls the helper directly because cached() takes no such check.
    const isUsable = () => !this.balance.isOld('card');
    return this.helper.postCached({ url: 'main-page', requestData, force, isUsable });
  }

  unreadMessages(): Promise<UnreadMessagesAnswer> {
    return this.post('unread-messages');
  }

  getCrossUrl(): Promise<CrossUrlAnswer> {
    return this.post('cross-url', {});
  }

  appGetReleasePipe(): Promise<ApiResponse> {
    return this.post('release-channel', {});
  }

  /**
   * Sent by the app and not by the guest, so its path isn't among the changes.
   */
  log(entry: object): Promise<ApiResponse> {
    return this.post('log', entry);
  }

  cardActivate(request: object): Promise<ApiResponse> {
    return this.post('card-activate', request);
  }
}
