import { inject, Injectable } from '@angular/core';
import { KeyboardResize } from '@capacitor/keyboard';
import { delay } from './delay';
import { PhoneKeyboard } from './phone-keyboard';

/** After this time the keyboard has gone and the page has its height back. */
const HIDING_MS = 300;

/**
 * Keeps the page's height while the keyboard is open, for pages that move their parts themselves. Several can ask for
 * it at once; only the last one to end restores the setting.
 */
@Injectable({ providedIn: 'root' })
export class KeyboardResizing {
  private readonly keyboard = inject(PhoneKeyboard);
  private readonly holders = new Set<object>();
  private lastChange = Promise.resolve();

  switchOff(holder: object): void {
    const isFirst = !this.holders.size;
    this.holders.add(holder);
    if (!isFirst) return;
    // Closes the keyboard of the previous page while its page can still get its height back.
    (document.activeElement as HTMLElement | null)?.blur();
    this.change(async () => {
      await delay(HIDING_MS);
      await this.setMode(KeyboardResize.None);
    });
  }

  restore(holder: object): void {
    const wasHeld = this.holders.delete(holder);
    if (wasHeld && !this.holders.size) this.change(() => this.setMode(KeyboardResize.Native));
  }

  /** One after another, since a page may be gone before the plugin has answered. */
  private change(step: () => Promise<void>): void {
    this.lastChange = this.lastChange
      .then(step)
      .catch((error: unknown) => console.warn('The keyboard keeps its resize mode', error));
  }

  private async setMode(mode: KeyboardResize): Promise<void> {
    await this.keyboard?.setResizeMode({ mode });
  }
}
