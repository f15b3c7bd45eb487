import { InjectionToken } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { Keyboard, type KeyboardPlugin } from '@capacitor/keyboard';

/** The plugin for the phone's keyboard; undefined in a browser. */
export const PhoneKeyboard = new InjectionToken<KeyboardPlugin | null>('PhoneKeyboard', {
  providedIn: 'root',
  factory: () => (Capacitor.isPluginAvailable('Keyboard') ? Keyboard : null),
});
