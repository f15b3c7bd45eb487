import { inject, InjectionToken } from '@angular/core';
import { PushLoader } from './push.loader';

/** Tells the server how to reach this device, and with what sound. */
export interface PushRegistration {
  initPush(): Promise<unknown>;
}

export const PushRegistrationToken = new InjectionToken<PushRegistration>('PushRegistration', {
  providedIn: 'root',
  factory: () => inject(PushLoader),
});
