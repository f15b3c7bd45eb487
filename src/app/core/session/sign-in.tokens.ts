import { InjectionToken } from '@angular/core';
import type { CurrentUser } from '@app/models/current-user';

/* For code below the REST clients, which can't import the sign-in services: they are looked up when they are needed. */

export const AUTHORIZATION_SERVICE_TOKEN = new InjectionToken<{
  logout(options: { isServerForceLogout: boolean }): Promise<void>;
}>('AUTHORIZATION_SERVICE_TOKEN');

export const CURRENT_USER_PROVIDER_TOKEN = new InjectionToken<{
  readonly user: CurrentUser | undefined;
}>('CURRENT_USER_PROVIDER_TOKEN');
