import { inject, signal } from '@angular/core';
import { NetworkService } from '@app/core/network/network.service';
import type { PagedRows } from './paged-rows';

/** The text `by` which a list is searched. Make it in a field or constructor, since it injects. */
export class ListSearch {
  private readonly networkService = inject(NetworkService);
  readonly text = signal('');

  constructor(private readonly list: () => PagedRows<unknown>) {}

  /**
   * An empty text ends the search, which is possible offline too. Returns nothing when there is no network to search
   * by; the rows then stay.
   */
  readonly find = (text: string): Promise<unknown> | undefined => {
    const wanted = text.trim() ? text : '';
    if (wanted && !this.networkService.hasConnection(true)) return undefined;
    this.text.set(wanted);
    return this.list().reload();
  };
}
