import { Geolocation, type Position } from '@capacitor/geolocation';

/** How long to wait for a better position, and the accuracy that is good enough to stop waiting. */
const SETTLING_MS = 3000;
const GOOD_ACCURACY_M = 20;
/** The iPhone has no position yet and is still measuring. */
const NOT_YET = 'OS-PLUG-GLOC-0002';

interface WatchOptions {
  enableHighAccuracy: boolean;
  maximumAge: number;
  timeout: number;
}

/**
 * Returns the position after a few seconds at most. An iPhone that is asked for a single position measures for up to
 * ten seconds; one that is asked to report positions begins with the last known one.
 */
export async function watchedPosition(options: WatchOptions): Promise<Position> {
  let watch: Promise<string> | undefined;
  try {
    return await new Promise<Position>((resolve, reject) => {
      let best: Position | undefined;
      const end = () => (best ? resolve(best) : reject(new Error('No new position was found')));
      watch = Geolocation.watchPosition(options, (position, error?: Error & { code?: string }) => {
        if (error && error.code !== NOT_YET) return reject(error);
        const isNew = position && Date.now() - position.timestamp <= options.maximumAge;
        setTimeout(end, isNew ? SETTLING_MS : options.timeout);
        if (!isNew) return;
        const { accuracy } = position.coords;
        if (accuracy <= (best?.coords.accuracy ?? Infinity)) best = position;
        if (accuracy <= GOOD_ACCURACY_M) end();
      });
    });
  } finally {
    void watch?.then((id) => Geolocation.clearWatch({ id }));
  }
}
