import { Keyboard, type KeyboardInfo, type KeyboardResize } from '@capacitor/keyboard';
import { map, merge, Observable } from 'rxjs';
import type { DeviceKeyboard, KeyboardResizeMode } from './device-keyboard';

export class DeviceKeyboardPhone implements DeviceKeyboard {
  readonly height$ = merge(
    eventsOf('keyboardWillShow').pipe(map(({ keyboardHeight }) => keyboardHeight)),
    eventsOf('keyboardWillHide').pipe(map(() => 0)),
  );
  readonly closed$ = eventsOf('keyboardDidHide');

  setResizeMode(mode: KeyboardResizeMode): Promise<void> {
    return Keyboard.setResizeMode({ mode: mode as KeyboardResize });
  }

  setAccessoryBarVisible(isVisible: boolean): Promise<void> {
    return Keyboard.setAccessoryBarVisible({ isVisible });
  }

  show(): Promise<void> {
    return Keyboard.show();
  }
}

function eventsOf(
  name: 'keyboardWillShow' | 'keyboardWillHide' | 'keyboardDidHide',
): Observable<KeyboardInfo> {
  return new Observable((subscriber) => {
    const handle = Keyboard.addListener(name as 'keyboardWillShow', (info) => subscriber.next(info));
    return () => void handle.then((listener) => listener.remove());
  });
}
