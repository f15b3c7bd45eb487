import { Injectable } from '@angular/core';
import { NEVER, type Observable } from 'rxjs';
import { isPhoneShell } from '../phone-shell';
import { DeviceKeyboardPhone } from './device-keyboard.phone';

/** What an iPhone's keyboard makes smaller: the whole web view, only the app's own element, or nothing. */
export type KeyboardResizeMode = 'native' | 'ionic' | 'none';

/** The keyboard on the screen. A browser neither tells of its own nor lets the page change it. */
@Injectable({
  providedIn: 'root',
  useFactory: (): DeviceKeyboard => (isPhoneShell() ? new DeviceKeyboardPhone() : new NoKeyboard()),
})
export abstract class DeviceKeyboard {
  /** The height to which the keyboard begins to rise or grow; 0 when it begins to go. */
  abstract readonly height$: Observable<number>;
  /** The keyboard has gone, and the page has its height back. */
  abstract readonly closed$: Observable<unknown>;
  /** Only iPhones know this and the next one. */
  abstract setResizeMode(mode: KeyboardResizeMode): Promise<void>;
  abstract setAccessoryBarVisible(isVisible: boolean): Promise<void>;
  /** Only Android knows this. */
  abstract show(): Promise<void>;
}

class NoKeyboard implements DeviceKeyboard {
  readonly height$ = NEVER;
  readonly closed$ = NEVER;

  async setResizeMode(): Promise<void> {}
  async setAccessoryBarVisible(): Promise<void> {}
  async show(): Promise<void> {}
}
