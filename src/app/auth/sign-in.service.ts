import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../backend/api.service';
import { isRefused, type ApiFailure } from '../backend/types/api-response';
import type { BonusAnswer, RegistrationRequest } from '../backend/types/buyer';
import { ValidateService } from '../core/phones/validate.service';
import { pageGlobals } from '../platform/page-globals';
import { STORAGE_KEYS } from '../core/storage/storage-keys';
import { StorageService } from '../core/storage/storage.service';
import { SignedInSteps } from './signed-in-steps';

/** How long a buyer waits before he may ask for another code. */
export const CODE_WAIT_SECONDS = 60;

/** The last code request of this device. */
export interface AuthRestriction {
  /** Digits of the number that the code was sent to. */
  phone: string;
  /** When it was sent: milliseconds since 1970, as text. */
  authTimeMs: string;
}

/** Asks for confirmation codes and turns them into a signed-in buyer. */
@Injectable({ providedIn: 'root' })
export class SignInService {
  private readonly api = inject(ApiService);
  private readonly storage = inject(StorageService);
  private readonly validate = inject(ValidateService);
  private readonly followUp = inject(SignedInSteps);

  private readonly codeInDoubt = signal(false);
  /** Whether the last code went out and no answer came: it may be used up, so nobody has to wait for another. */
  readonly isCodeInDoubt = this.codeInDoubt.asReadonly();

  /** The main page brings the countries; a start at another page has to ask for them. */
  async loadCountries(): Promise<void> {
    const { countries, country_code } = await this.api.mainPage({});
    this.validate.setCountryCode(country_code);
    this.validate.setCountriesInfo(countries);
  }

  /** Sends a code to the phone; resolves with the time of the request. */
  async requestCode(phone: string): Promise<string> {
    await this.api.sendRegisterConfirmationCode(pageGlobals.ORGANIZATION_ID ?? '', phone);
    this.codeInDoubt.set(false);
    const authTimeMs = String(Date.now());
    const restriction: AuthRestriction = { phone, authTimeMs };
    void this.storage.set(STORAGE_KEYS.authRestriction, restriction);
    return authTimeMs;
  }

  /** The last code request, while the buyer would have to wait for another code. */
  async freshRequest(): Promise<AuthRestriction | undefined> {
    const { value } = await this.storage.get(STORAGE_KEYS.authRestriction);
    const restriction = readRestriction(value);
    const age = secondsSince(restriction?.authTimeMs);
    return age !== undefined && age <= CODE_WAIT_SECONDS ? restriction : undefined;
  }

  /** Resolves with false when nobody has registered with the phone yet; rejects with any other refusal. */
  async login(phone: string, code: string): Promise<boolean> {
    try {
      await this.spend(() => this.api.authLogin(phone, code));
    } catch (error) {
      if ((error as ApiFailure | undefined)?.error_description !== 'Покупатель не найден') {
        throw error;
      }
      void this.storage.remove(STORAGE_KEYS.authRestriction);
      return false;
    }
    await this.followUp.run(phone);
    return true;
  }

  /** Registers a new buyer, whom the backend signs in with that. */
  async register(buyer: RegistrationRequest, reloadMenus: boolean): Promise<BonusAnswer> {
    const answer = await this.spend(() => this.api.authRegister(buyer));
    await this.followUp.run(buyer.phone, reloadMenus);
    return answer;
  }

  private async spend<T>(request: () => Promise<T>): Promise<T> {
    try {
      return await request();
    } catch (error) {
      if (!isRefused(error)) {
        this.codeInDoubt.set(true);
      }
      throw error;
    }
  }
}

/** Whole seconds since a time in milliseconds; nothing when it can't be read or lies ahead. */
export function secondsSince(timeMs: string | undefined): number | undefined {
  const age = Math.ceil((Date.now() - Number(timeMs || NaN)) / 1000);
  return age >= 0 ? age : undefined;
}

function readRestriction(stored: unknown): AuthRestriction | undefined {
  try {
    const restriction = JSON.parse(String(stored)) as Partial<AuthRestriction> | null;
    return restriction?.phone ? (restriction as AuthRestriction) : undefined;
  } catch {
    return undefined;
  }
}
