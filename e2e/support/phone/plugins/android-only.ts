import type { Plugin, RunningApp } from '../plugin';
import { askForLocation, isLocationGranted } from './location-permission';

/** The app's own plugins, which an iPhone doesn't need. */
export const androidOnly: Record<string, (app: RunningApp) => Plugin> = {
  GmsChecker: () => ({ isAvailable: () => ({ available: true }) }),
  PositionPermission: ({ phone }) => ({
    hasGps: () => ({ hasGps: true }),
    requestPermissions: async ({ permissions: [wanted] }: { permissions: string[] }) => {
      await askForLocation(phone, wanted === 'background' ? 'always' : 'when-in-use');
      return { [wanted]: isLocationGranted(phone) ? 'granted' : 'denied' };
    },
  }),
};
