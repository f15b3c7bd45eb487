import { inject, Injectable } from '@angular/core';
import { DeviceKeyboard, type KeyboardResizeMode } from '@device/keyboard/device-keyboard';
import { PlatformDefinitionService } from './platform-definition.service';

/**
 * Decides what becomes smaller while an iPhone's keyboard is open. Pages and forms lie over each other and may close in
 * any order; the one that came last decides.
 */
@Injectable({ providedIn: 'root' })
export class KeyboardResizing {
  private readonly keyboard = inject(DeviceKeyboard);
  private readonly isIos = inject(PlatformDefinitionService).isIos();
  private readonly wishes = new Map<unknown, KeyboardResizeMode>();
  private isOpen = false;
  /** Not known at a start: iOS may have ended only the web view, and the keyboard has kept its mode. */
  private mode?: KeyboardResizeMode;

  constructor() {
    if (!this.isIos) return;
    this.keyboard.height$.subscribe((height) => (this.isOpen ||= height > 0));
    this.keyboard.closed$.subscribe(() => {
      this.isOpen = false;
      this.followWishes();
    });
    this.followWishes();
  }

  /** Asking again counts as coming last. */
  ask(holder: unknown, mode: KeyboardResizeMode): void {
    this.wishes.delete(holder);
    this.wishes.set(holder, mode);
    // The keyboard of the page before closes, or that page's mode would stay.
    if (!this.followWishes()) (document.activeElement as HTMLElement | null)?.blur();
  }

  end(holder: unknown): void {
    this.wishes.delete(holder);
    this.followWishes();
  }

  /** What has become smaller grows again only in the same mode, so the mode then waits for the keyboard to close. */
  private followWishes(): boolean {
    const mode = [...this.wishes.values()].at(-1) ?? 'native';
    if (!this.isIos || mode === this.mode) return true;
    if (this.isOpen && this.mode !== 'none') return false;
    this.mode = mode;
    void this.keyboard.setResizeMode(mode);
    return true;
  }
}
