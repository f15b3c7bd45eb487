import { Geolocation, type Position } from '@capacitor/geolocation';

/** How long a better position is waited for, and how good one has to be that nobody waits any more. */
const SETTLING_MS = 3000;
const GOOD_ACCURACY_M = 20;
/** The iPhone has no position yet, and goes on looking for one. */
const NOT_YET = 'OS-PLUG-GLOC-0002';

interface WatchOptions {
  enableHighAccuracy: boolean;
  maximumAge: number;
  timeout: number;
}

/**
 * Asked for a single position, an iPhone measures for up to ten seconds before it says anything. Whoever watches hears
 * at once of the last known one, however old, and then of better ones.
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
