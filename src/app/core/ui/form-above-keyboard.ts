import { DestroyRef, inject } from '@angular/core';
import { KeyboardResizing } from '@kit/services/keyboard-resizing';

/**
 * Keeps the form's footer above the keyboard of iOS while the form is open. Call it in a field or constructor, since it
 * injects.
 */
export function keepFormAboveKeyboard(): void {
  const resizing = inject(KeyboardResizing);
  const form = inject(DestroyRef);
  resizing.ask(form, 'ionic');
  form.onDestroy(() => resizing.end(form));
}
