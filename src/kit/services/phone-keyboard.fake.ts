import type {
  KeyboardInfo,
  KeyboardPlugin,
  KeyboardResize,
  KeyboardResizeOptions,
} from '@capacitor/keyboard';

type Listener = (info: KeyboardInfo) => void;

/** A keyboard that a test slides in and out. */
export class PhoneKeyboardFake {
  readonly modes: KeyboardResize[] = [];
  private readonly listeners = new Map<Listener, string>();

  get plugin(): KeyboardPlugin {
    return this as unknown as KeyboardPlugin;
  }

  get mode(): KeyboardResize {
    return this.modes.at(-1) ?? ('native' as KeyboardResize);
  }

  get listenerCount(): number {
    return this.listeners.size;
  }

  slide(eventName: 'keyboardWillShow' | 'keyboardWillHide', keyboardHeight = 0): void {
    this.listeners.forEach((name, listener) => {
      if (name === eventName) listener({ keyboardHeight });
    });
  }

  setResizeMode({ mode }: KeyboardResizeOptions): Promise<void> {
    this.modes.push(mode);
    return Promise.resolve();
  }

  addListener(eventName: string, listener: Listener): Promise<{ remove: () => void }> {
    this.listeners.set(listener, eventName);
    return Promise.resolve({ remove: () => this.listeners.delete(listener) });
  }
}
