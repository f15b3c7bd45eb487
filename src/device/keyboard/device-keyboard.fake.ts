import { Subject } from 'rxjs';
import type { DeviceKeyboard, KeyboardResizeMode } from './device-keyboard';

/** An iPhone's keyboard that a test slides in and out. */
export class DeviceKeyboardFake implements DeviceKeyboard {
  readonly height$ = new Subject<number>();
  readonly closed$ = new Subject<void>();
  /** Kept from the page before, if iOS has ended the web view. */
  mode: KeyboardResizeMode = 'ionic';
  readonly calls: unknown[] = [];

  async setResizeMode(mode: KeyboardResizeMode): Promise<void> {
    this.mode = mode;
  }

  async setAccessoryBarVisible(isVisible: boolean): Promise<void> {
    this.calls.push(['bar', isVisible]);
  }

  async show(): Promise<void> {
    this.calls.push(['show']);
  }
}
