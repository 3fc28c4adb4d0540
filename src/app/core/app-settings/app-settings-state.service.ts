/*
 * Turns the settings held in the store into plain answers for the rest of the app. setData() puts
 * a new set into the store, and the getters read the same signal anew at each access, so they
 * follow the change without keeping a copy. The first getters translate numeric codes into yes or
 * no, some of them with a fallback for unknown codes; the later ones hand a field over unchanged
 * under its own name.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngxs/store';
import type { Observable } from 'rxjs';
import type { AppSettingsAnswer } from '../../backend/types/app-settings';
import { SetAppSettings } from './app-settings.actions';
import { APP_SETTINGS_STATE } from './app-settings.state';

/** Answers how the organization wants the app to look and behave. */
@Injectable({ providedIn: 'root' })
export class AppSettingsStateService {
  private readonly store = inject(Store);
  /**
   * Being a signal, it lets templates and computed values that use a getter update when the
   * settings change.
   */
  private readonly settings = this.store.selectSignal(APP_SETTINGS_STATE);

  /** Gives one value once the store has taken the settings. */
  setData(settings: AppSettingsAnswer): Observable<void> {
    // The store handles the action at once, even if nobody subscribes to the returned observable.
    return this.store.dispatch(new SetAppSettings(settings));
  }

  /**
   * Excludes the variant with areas: code 3 answers false here and true in the next getter, and
   * with any other code both are false.
   */
  get isAddressAddWithMap(): boolean {
    return this.settings().add_address_type === 2;
  }

  get isAddressAddWithMapAndAreas(): boolean {
    return this.settings().add_address_type === 3;
  }

  /**
   * The fallback of the three main page types: 2 is the catalog, 3 the map, and any other code,
   * say 1 or 7, lands here. So exactly one of the three is true.
   */
  get mainPageTypeDefault(): boolean {
    return !this.mainPageTypeCatalog && !this.mainPageTypeMap;
  }

  get mainPageTypeCatalog(): boolean {
    return this.settings().main_page_type === 2;
  }

  get mainPageTypeMap(): boolean {
    return this.settings().main_page_type === 3;
  }

  /** Also for a layout that this app doesn't know: nobody can order from an empty page. */
  get menuViewColumn(): boolean {
    return !this.menuViewRow;
  }

  /**
   * Only code 2 gives rows. menuViewColumn is its negation, so one of the two holds for any code.
   */
  get menuViewRow(): boolean {
    return this.settings().menu_view === 2;
  }

  /** The same here. */
  get categoriesTypeRetail(): boolean {
    // Code 2 is the slider and 3 the list; a code such as 9 makes both false and so gives retail.
    return !this.categoriesTypeSlider && !this.categoriesTypeList;
  }

  get categoriesTypeSlider(): boolean {
    return this.settings().menu_type === 2;
  }

  get categoriesTypeList(): boolean {
    return this.settings().menu_type === 3;
  }

  /**
   * Unlike the layouts above, the showcase types have no fallback: 100 is mono, 200 is multi, and
   * with another value both getters are false. A caller can't take "not mono" to mean "multi".
   */
  get isMonoShowCase(): boolean {
    return this.settings().product_showcases_type === 100;
  }

  get isMultiShowCase(): boolean {
    return this.settings().product_showcases_type === 200;
  }

  /**
   * The product card and the catalog have separate fields, so one can contain its images while the
   * other doesn't.
   */
  get isContainImageDisplayInProductCard(): boolean {
    return this.settings().image_display_type_product_card === 2;
  }

  get isContainImageDisplayInCatalog(): boolean {
    return this.settings().image_display_type_catalog === 2;
  }

  get sms_invite_text(): string {
    return this.settings().sms_invite_text;
  }

  get common_code_type(): number {
    return this.settings().common_code_type;
  }

  get card_payment_code_type(): number {
    return this.settings().card_payment_code_type;
  }

  get show_is_refused_receive_messages(): boolean {
    return this.settings().show_is_refused_receive_messages;
  }

  get show_referral_code(): boolean {
    return this.settings().show_referral_code;
  }

  get show_registration_profile(): boolean {
    return this.settings().show_registration_profile;
  }

  /**
   * The raw code behind menuViewRow and menuViewColumn; those two already cover unknown values,
   * this one doesn't.
   */
  get menu_view(): number {
    return this.settings().menu_view;
  }

  get google_play_id(): string {
    return this.settings().google_play_id;
  }

  get apple_store_id(): string {
    return this.settings().apple_store_id;
  }

  get is_feedback_text_enable(): boolean {
    return this.settings().is_feedback_text_enable;
  }

  /**
   * Whether a form field is shown and whether it must be filled in are separate settings, and
   * nothing here ties them together. A form has to read both getters of a pair.
   */
  get form_name_enabled(): boolean {
    return this.settings().form_name_enabled;
  }

  get form_name_required(): boolean {
    return this.settings().form_name_required;
  }

  get form_surname_enabled(): boolean {
    return this.settings().form_surname_enabled;
  }

  get form_surname_required(): boolean {
    return this.settings().form_surname_required;
  }

  get form_birth_date_enabled(): boolean {
    return this.settings().form_birth_date_enabled;
  }

  get form_birth_date_required(): boolean {
    return this.settings().form_birth_date_required;
  }

  get form_email_enabled(): boolean {
    return this.settings().form_email_enabled;
  }

  get form_email_required(): boolean {
    return this.settings().form_email_required;
  }

  get form_gender_enabled(): boolean {
    return this.settings().form_gender_enabled;
  }

  get form_gender_required(): boolean {
    return this.settings().form_gender_required;
  }

  get form_referral_enabled(): boolean {
    return this.settings().form_referral_enabled;
  }

  get form_referral_required(): boolean {
    return this.settings().form_referral_required;
  }

  /**
   * The one form setting here without a `required` counterpart.
   */
  get form_electronic_receipt_enabled(): boolean {
    return this.settings().form_electronic_receipt_enabled;
  }

  get form_children_enabled(): boolean {
    return this.settings().form_children_enabled;
  }

  get form_children_required(): boolean {
    return this.settings().form_children_required;
  }

  get cache_ttl(): number {
    return this.settings().cache_ttl;
  }

  /**
   * May be null, which a caller has to rule out before comparing versions.
   */
  get major_app_version(): number | null {
    return this.settings().major_app_version;
  }
}
