import { inject, InjectionToken } from '@angular/core';
import { PushLoader } from './push.loader';

/** Tells the server the phone's address for push messages, and which sound they have. */
export interface PushRegistration {
  initPush(): Promise<unknown>;
}

export const PushRegistrationToken = new InjectionToken<PushRegistration>('PushRegistration', {
  providedIn: 'root',
  factory: () => inject(PushLoader),
});
