import { inject, Injectable } from '@angular/core';
import { KeyboardResize } from '@capacitor/keyboard';
import { PhoneKeyboard } from './phone-keyboard';

/**
 * Keeps the page from shrinking with the keyboard while somebody moves its parts instead. Holders overlap (two
 * parts of a page, or a page and the one that slides over it), so only the last one restores what the first found.
 */
@Injectable({ providedIn: 'root' })
export class KeyboardResizing {
  private readonly keyboard = inject(PhoneKeyboard);
  private holders = 0;
  private modeBefore?: KeyboardResize;
  private lastChange = Promise.resolve();

  switchOff(): Promise<void> {
    return ++this.holders === 1 ? this.change(() => this.rememberAndSwitchOff()) : this.lastChange;
  }

  restore(): Promise<void> {
    return --this.holders === 0 ? this.change(() => this.setMode(this.modeBefore)) : this.lastChange;
  }

  /** One after another: a page can be gone before the plugin has answered its first question. */
  private change(step: () => Promise<void>): Promise<void> {
    this.lastChange = this.lastChange
      .then(step)
      .catch((error: unknown) => console.warn('The keyboard keeps its resize mode', error));
    return this.lastChange;
  }

  private async rememberAndSwitchOff(): Promise<void> {
    this.modeBefore = (await this.keyboard?.getResizeMode())?.mode;
    await this.setMode(KeyboardResize.None);
  }

  private async setMode(mode: KeyboardResize | undefined): Promise<void> {
    if (mode) await this.keyboard?.setResizeMode({ mode });
  }
}
