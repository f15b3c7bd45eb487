import type { Fixtures, Page, PlaywrightTestArgs, PlaywrightTestOptions } from '@playwright/test';
import type { NetworkSwitch } from '../network-switch';
import { Phone } from './phone';
import { type System, USER_AGENTS } from './system';

export interface PhoneFixtures {
  /** Lets the app run as on a phone of this system, instead of as in a browser. */
  system: System | undefined;
  /** The phone, in journeys that name a system. */
  phone: Phone;
}

export const phoneFixtures: Fixtures<
  PhoneFixtures,
  object,
  PlaywrightTestArgs & PlaywrightTestOptions & { network: NetworkSwitch }
> = {
  system: [process.env['PHONE'] as System | undefined, { option: true }],

  userAgent: async ({ system, userAgent }, use) => use(system ? USER_AGENTS[system] : userAgent),

  phone: async ({ system }, use, testInfo) => {
    if (!system) return use(undefined as unknown as Phone);
    const phone = await Phone.create(system, testInfo.outputPath('phone'));
    await use(phone);
    if (phone.faults.length) throw new Error(`On a phone this goes wrong:\n${phone.faults.join('\n')}`);
  },

  page: async ({ page, phone }: { page: Page; phone?: Phone }, use) => {
    await phone?.show(page);
    await use(page);
  },

  network: async ({ network, phone }: { network: NetworkSwitch; phone?: Phone }, use) => {
    if (phone) network.onChange = (isOnline) => phone.switchNetwork(isOnline);
    await use(network);
  },
};
