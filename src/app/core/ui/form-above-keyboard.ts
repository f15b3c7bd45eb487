import { DestroyRef, inject } from '@angular/core';
import { KeyboardResize } from '@capacitor/keyboard';
import { PhoneKeyboard } from '@kit/services/phone-keyboard';
import { PlatformDefinitionService } from '@kit/services/platform-definition.service';

/**
 * Keeps the form's footer above the keyboard of iOS while the form is open. Call it in a field or constructor, since it
 * injects.
 */
export function keepFormAboveKeyboard(): void {
  const keyboard = inject(PhoneKeyboard);
  if (!keyboard || !inject(PlatformDefinitionService).isIos()) return;
  void keyboard.setResizeMode({ mode: KeyboardResize.Ionic });
  inject(DestroyRef).onDestroy(() => void keyboard.setResizeMode({ mode: KeyboardResize.Native }));
}
