import { type Plugin, Refusal, type RunningApp } from '../plugin';
import type { LocationPermission, Phone } from '../phone';
import { askForLocation, isLocationGranted } from './location-permission';

const IN_BACKGROUND = {
  ios: { prompt: 'prompt', denied: 'denied', 'when-in-use': 'when_in_use', always: 'granted' },
  android: { prompt: 'prompt', denied: 'denied', 'when-in-use': 'prompt', always: 'granted' },
};

export const backgroundGeolocation = (app: RunningApp): Plugin => {
  const { phone } = app;
  return {
    checkPermissions: () => statesOf(phone),
    requestPermissions: async ({ permissions }: { permissions: string[] }) => {
      await askForLocation(phone, permissions.includes('backgroundLocation') ? 'always' : 'when-in-use');
      return statesOf(phone);
    },
    start: (_: object, callback) => {
      if (app.follower) callback.refuse(new Refusal('Location tracking already started', 'ALREADY_STARTED'));
      else if (!isLocationGranted(phone))
        callback.refuse(new Refusal('Permission denied.', 'NOT_AUTHORIZED'));
      else {
        app.follower = callback;
        reportPosition(app);
      }
    },
    stop: () => {
      app.follower = undefined;
    },
    openSettings: () => phone.leaveApp(),
  };
};

export function reportPosition({ phone, follower }: RunningApp): void {
  const rest = {
    accuracy: 5,
    altitude: 150,
    altitudeAccuracy: 3,
    simulated: false,
    speed: null,
    bearing: null,
  };
  follower?.answer({ ...phone.position, ...rest, time: Date.now() });
}

function statesOf({ system, permissions }: Phone): object {
  const { location } = permissions;
  const granted: Partial<Record<LocationPermission, string>> = { prompt: 'prompt', denied: 'denied' };
  const states = {
    location: granted[location] ?? 'granted',
    backgroundLocation: IN_BACKGROUND[system][location],
  };
  return system === 'ios' ? states : { ...states, notification: permissions.notifications };
}
