import { type Plugin, Refusal, type RunningApp } from '../plugin';
import type { Phone } from '../phone';
import { askForLocation, isLocationGranted } from './location-permission';

export const geolocation = ({ phone }: RunningApp): Plugin => ({
  checkPermissions: () => {
    const { location } = phone.permissions;
    const state = isLocationGranted(phone) ? 'granted' : location;
    return { location: state, coarseLocation: state };
  },
  getCurrentPosition: () => positionOf(phone),
  watchPosition: (_: object, callback) =>
    void positionOf(phone).then(
      (position) => callback.answer(position),
      (error: Refusal) => callback.refuse(error),
    ),
  clearWatch: () => undefined,
});

async function positionOf(phone: Phone): Promise<object> {
  await askForLocation(phone, 'when-in-use');
  if (!isLocationGranted(phone))
    throw new Refusal('Location permission request was denied.', 'OS-PLUG-GLOC-0003');
  return {
    timestamp: Date.now(),
    coords: { ...phone.position, accuracy: 5, altitude: 150, altitudeAccuracy: 3 },
  };
}
