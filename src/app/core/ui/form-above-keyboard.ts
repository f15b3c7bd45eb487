import { DestroyRef, inject } from '@angular/core';
import { KeyboardResize } from '@capacitor/keyboard';
import { PhoneKeyboard } from '@kit/services/phone-keyboard';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';

/**
 * Keeps the footer of a form above the keyboard of iOS, for as long as the form is open. To be called where the
 * form's dependencies are injected.
 */
export function keepFormAboveKeyboard(): void {
  const keyboard = inject(PhoneKeyboard);
  if (!keyboard || !inject(PlatformDefinitionService).isIos()) return;
  void keyboard.setResizeMode({ mode: KeyboardResize.Ionic });
  inject(DestroyRef).onDestroy(() => void keyboard.setResizeMode({ mode: KeyboardResize.Native }));
}
