import { type Plugin, Refusal, type RunningApp } from '../plugin';
import type { Phone } from '../phone';
import { askForLocation, isLocationGranted } from './location-permission';

export const backgroundGeolocation = (app: RunningApp): Plugin => {
  const { phone } = app;
  return {
    checkPermissions: () => statesOf(phone),
    requestPermissions: async ({ permissions }: { permissions: string[] }) => {
      await askForLocation(phone, permissions.includes('backgroundLocation') ? 'always' : 'when-in-use');
      return statesOf(phone);
    },
    start: ({ backgroundTitle }: { backgroundTitle: string }, callback) => {
      if (app.follower) callback.refuse(new Refusal('Location tracking already started', 'ALREADY_STARTED'));
      else if (!isLocationGranted(phone))
        callback.refuse(new Refusal('Permission denied.', 'NOT_AUTHORIZED'));
      else {
        app.follower = callback;
        phone.notices.set('position', backgroundTitle);
        reportPosition(app);
      }
    },
    stop: () => {
      app.follower = undefined;
      phone.notices.delete('position');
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

function statesOf(phone: Phone): object {
  const { system, permissions } = phone;
  const [allowed, notification] = [permissions.location, permissions.notifications].map((state) =>
    state.replace('-with-rationale', ''),
  );
  const inFrontOnly = system === 'ios' ? 'when_in_use' : 'prompt';
  const states = {
    location: isLocationGranted(phone) ? 'granted' : allowed,
    backgroundLocation: { 'when-in-use': inFrontOnly, always: 'granted' }[allowed] ?? allowed,
  };
  return system === 'ios' ? states : { ...states, notification };
}
