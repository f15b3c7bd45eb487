import { InjectionToken } from '@angular/core';

/** Tells the server how to reach this device, and with what sound. */
export interface PushRegistration {
  initPush(): Promise<unknown>;
}

/** The server is told nothing as long as no push messages can arrive. */
export const PushRegistrationToken = new InjectionToken<PushRegistration>('PushRegistration', {
  providedIn: 'root',
  factory: () => ({ initPush: () => Promise.resolve() }),
});
