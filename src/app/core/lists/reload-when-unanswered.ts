import { DestroyRef, inject } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { EventsBus } from '@app/core/ui/events-bus';
import { Subscription, switchMap, takeWhile } from 'rxjs';

/**
 * Loads a list or record again after a change whose answer got lost: the change may have been made. The network may
 * have gone with the answer, also if the phone doesn't know it yet, so this loads once more when it returns to stay.
 */
export function reloadWhenUnanswered(reload: () => unknown): void {
  const networkService = inject(NetworkService);
  let reconnected = Subscription.EMPTY;
  const unanswered = inject(EventsBus).subscribe('unanswered:change', () => {
    if (networkService.hasConnection()) void reload();
    reconnected.unsubscribe();
    reconnected = networkService.onReconnect$
      .pipe(
        switchMap(async () => void (await reload())),
        takeWhile(() => !networkService.hasConnection()),
      )
      .subscribe();
  });
  inject(DestroyRef).onDestroy(() => {
    unanswered.unsubscribe();
    reconnected.unsubscribe();
  });
}
