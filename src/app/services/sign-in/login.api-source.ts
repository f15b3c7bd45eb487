import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { AppConfig } from '@app/core/configuration/app-config';
import { NetworkService } from '@app/core/network/network.service';
import { recordNumber } from '@app/core/shared/record-number';
import type { LoginResponse } from '@app/models/current-user';
import { LONGEST_SILENCE_MS } from '@kit/http/until-idle';
import { firstValueFrom, throwError, timeout } from 'rxjs';
import { SignInFailure, type SignInErrors } from './sign-in-failure';

/** A request has exactly one of the two names. */
export interface LoginCredentials {
  login: string;
  password: string;
  device_uuid: string;
  account_name?: string;
  parked_domain?: string;
}

export interface CodeAttempt {
  otp_token: string;
  otp_attempt: string;
  account_name?: string;
  parked_domain?: string;
  device_uuid: string;
}

export interface CodeResendAnswer {
  email?: string;
  remainingSecondsTimeToResend?: number;
  redirect?: unknown;
  logout?: unknown;
  error?: string;
}

/** The requests of the sign-in page. They are not repeated, and the page itself shows every failure. */
@Injectable({ providedIn: 'root' })
export class LoginApiSource {
  private readonly http = inject(HttpClient);
  private readonly appConfig = inject(AppConfig);
  private readonly networkService = inject(NetworkService);

  login(domainUrl: string, body: LoginCredentials | CodeAttempt): Promise<LoginResponse> {
    return this.signIn(`${domainUrl}mobile/auth/`, body);
  }

  async resendCode(domainUrl: string, otpToken: string): Promise<CodeResendAnswer> {
    const answer = await this.post<CodeResendAnswer>(`${domainUrl}mobile/otp/sends`, { otp_token: otpToken });
    if (!answer) throw new SignInFailure('unusable');
    return answer;
  }

  async signIn(address: string, body: unknown): Promise<LoginResponse> {
    const answer = await this.post<LoginResponse>(address, body);
    // The phone names the agent's stores by this number.
    if (!answer?.id_token || !recordNumber(answer.user?.id)) throw new SignInFailure('unusable');
    return answer;
  }

  private async post<T>(address: string, body: unknown): Promise<T | null> {
    if (!this.networkService.hasConnection(true)) throw new SignInFailure('offline');
    try {
      // Limited in time, since the agent can't leave the page meanwhile.
      const answer = this.http.post<T | null>(address, body, { headers: this.appConfig.loginHeaders() });
      return await firstValueFrom(answer.pipe(timeout({ first: LONGEST_SILENCE_MS.read, with: unanswered })));
    } catch (error) {
      throw error instanceof HttpErrorResponse ? failureOf(error) : error;
    }
  }
}

const unanswered = () => throwError(() => new SignInFailure('unreachable'));

/** Keeps only status and body, since the library's error also holds the request with its password. */
function failureOf({ status, error }: HttpErrorResponse): SignInFailure {
  if (status === 0) return new SignInFailure('unreachable');
  const errors = (error as { errors?: SignInErrors } | null)?.errors;
  return new SignInFailure(status === 401 && errors ? 'refused' : 'unusable', errors, status);
}
