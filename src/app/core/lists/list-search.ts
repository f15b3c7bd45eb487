import { inject, signal } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import type { PagedRows } from './paged-rows';

/** What the agent looks for in a list. To be made where its owner's dependencies are injected. */
export class ListSearch {
  private readonly networkService = inject(NetworkService);
  readonly text = signal('');

  constructor(private readonly list: () => PagedRows<unknown>) {}

  /**
   * An empty text ends the search, which is possible offline too. Nothing when there is no network to search by: the
   * rows stay what they are.
   */
  readonly find = (text: string): Promise<void> | undefined => {
    const wanted = text.trim() ? text : '';
    if (wanted && !this.networkService.hasConnection(true)) return undefined;
    this.text.set(wanted);
    this.list().expectOthers();
    return this.list().reload();
  };
}
