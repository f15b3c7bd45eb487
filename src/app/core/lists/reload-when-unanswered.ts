import { DestroyRef, inject } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import { EventsBus } from '@app/core/ui/events-bus';
import { Subscription, take } from 'rxjs';

/**
 * Loads a list or record again after a change whose answer got lost: the change may have been made. When the network has
 * gone with the answer, this waits until it is back.
 */
export function reloadWhenUnanswered(reload: () => unknown): void {
  const networkService = inject(NetworkService);
  const waiting = new Subscription();
  const reloadSoon = () => {
    if (networkService.hasConnection()) return void reload();
    waiting.add(networkService.onReconnect$.pipe(take(1)).subscribe(() => void reload()));
  };
  waiting.add(inject(EventsBus).subscribe('unanswered:change', reloadSoon));
  inject(DestroyRef).onDestroy(() => waiting.unsubscribe());
}
