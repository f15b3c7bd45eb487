import type { Plugin } from '../plugin';

/** The phone has no reader. */
export const nfc = (): Plugin => ({
  isSupported: () => ({ supported: false }),
  getStatus: () => ({ status: 'NO_NFC' }),
});
