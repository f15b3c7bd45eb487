import { InjectionToken } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Keyboard, type KeyboardPlugin } from '@capacitor/keyboard';

/** The phone's on-screen keyboard; nothing in a browser, whose keyboard can't be steered. */
export const PhoneKeyboard = new InjectionToken<KeyboardPlugin | null>('PhoneKeyboard', {
  providedIn: 'root',
  factory: () => (Capacitor.isPluginAvailable('Keyboard') ? Keyboard : null),
});
