import { inject, Injectable } from '@angular/core';
import { KeyboardResize } from '@capacitor/keyboard';
import { delay } from './delay';
import { PhoneKeyboard } from './phone-keyboard';

/** Until the keyboard goes, and the plugin has given the page its height back. */
const HIDING_MS = 300;

/**
 * Keeps the page from shrinking with the keyboard while somebody moves its parts instead. Holders overlap (two
 * parts of a page, or a page and the one that slides over it), so only the last one restores what the first found.
 */
@Injectable({ providedIn: 'root' })
export class KeyboardResizing {
  private readonly keyboard = inject(PhoneKeyboard);
  private readonly holders = new Set<object>();
  private modeBefore?: KeyboardResize;
  private lastChange = Promise.resolve();

  switchOff(holder: object): void {
    const isFirst = !this.holders.size;
    this.holders.add(holder);
    if (!isFirst) return;
    // Whoever still types on the page before: the keyboard has to go while the page can grow again.
    (document.activeElement as HTMLElement | null)?.blur();
    this.change(() => this.rememberAndSwitchOff());
  }

  restore(holder: object): void {
    const wasHeld = this.holders.delete(holder);
    if (wasHeld && !this.holders.size) this.change(() => this.setMode(this.modeBefore));
  }

  /** One after another: a page can be gone before the plugin has answered its first question. */
  private change(step: () => Promise<void>): void {
    this.lastChange = this.lastChange
      .then(step)
      .catch((error: unknown) => console.warn('The keyboard keeps its resize mode', error));
  }

  private async rememberAndSwitchOff(): Promise<void> {
    this.modeBefore = (await this.keyboard?.getResizeMode())?.mode;
    await delay(HIDING_MS);
    await this.setMode(KeyboardResize.None);
  }

  private async setMode(mode: KeyboardResize | undefined): Promise<void> {
    if (mode) await this.keyboard?.setResizeMode({ mode });
  }
}
