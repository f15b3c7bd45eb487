import type { Plugin, RunningApp } from '../plugin';
import { cameraPreview } from './camera-preview';
import { askForLocation, isLocationGranted } from './location-permission';

interface Notice {
  title: string;
  notificationChannelId: string;
}

/** Plugins that an iPhone doesn't need, most of them the app's own. */
export const androidOnly: Record<string, (app: RunningApp) => Plugin> = {
  CameraPreview: cameraPreview,
  FileChooser: ({ phone }) => ({
    choose: async () => ({
      files: (await phone.chooseFiles()).map(({ name, type, contents }) => ({
        ...{ uri: phone.folder.share(name, Buffer.from(contents, 'base64')), type, name },
      })),
    }),
  }),
  ForegroundService: ({ phone }) => ({
    startForegroundService: ({ title, notificationChannelId }: Notice) => {
      if (!phone.notificationChannels.has(notificationChannelId))
        throw new Error('Android ends an app whose notice has no channel');
      phone.notices.set('files', title);
    },
    stopForegroundService: () => void phone.notices.delete('files'),
  }),
  GmsChecker: () => ({ isAvailable: () => ({ available: true }) }),
  LivePicture: () => ({
    place: ({ x, y }: Record<string, number>) => {
      // Asked for a whole number, the system takes a fraction for nothing.
      if (![x, y].every(Number.isInteger)) throw new Error('The picture would lie in the corner');
    },
  }),
  PositionPermission: ({ phone }) => ({
    hasGps: () => ({ hasGps: true }),
    requestPermissions: async ({ permissions: [wanted] }: { permissions: string[] }) => {
      await askForLocation(phone, wanted === 'background' ? 'always' : 'when-in-use');
      return { [wanted]: isLocationGranted(phone) ? 'granted' : 'denied' };
    },
  }),
};
