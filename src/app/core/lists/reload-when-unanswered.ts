import { DestroyRef, inject } from '@angular/core';
import { askAgain } from '@app/core/network/ask-again';
import { NetworkService } from '@app/core/network/network.service';
import { EventsBus } from '@app/core/ui/events-bus';
import { defer, EMPTY, Subscription, switchMap } from 'rxjs';

/**
 * Loads a list or record again after a change whose answer got lost: the change may have been made. The network may
 * have gone with the answer, also if the phone doesn't know it yet, so this goes on until the server answers.
 *
 * @param reload returns whether the server has answered. The phone's copy lacks the change.
 */
export function reloadWhenUnanswered(reload: () => boolean | Promise<boolean>): void {
  const networkService = inject(NetworkService);
  let loading = Subscription.EMPTY;
  const load = async () => networkService.hasConnection() && (await reload());
  const unanswered = inject(EventsBus).subscribe('unanswered:change', () => {
    loading.unsubscribe();
    loading = defer(load)
      .pipe(switchMap((isLoaded) => (isLoaded ? EMPTY : askAgain(networkService, load))))
      .subscribe();
  });
  inject(DestroyRef).onDestroy(() => {
    unanswered.unsubscribe();
    loading.unsubscribe();
  });
}
