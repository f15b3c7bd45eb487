import { exhaustMap, merge, type Observable, takeWhile, timer } from 'rxjs';
import type { NetworkService } from './network.service';

const PAUSES_MS = [5_000, 20_000, 60_000];

/** Repeats a question that got no answer: some seconds later, and whenever the network returns. */
export function askAgain(network: NetworkService, ask: () => Promise<boolean>): Observable<boolean> {
  return merge(network.onReconnect$, ...PAUSES_MS.map((pause) => timer(pause))).pipe(
    exhaustMap(async () => network.hasConnection() && (await ask())),
    takeWhile((isAnswered) => !isAnswered),
  );
}
