import { inject, Injectable, signal } from '@angular/core';
import { knownRows } from '@app/core/lists/known-rows';
import { PagedList } from '@app/core/lists/paged-list';
import { NetworkService } from '@app/core/network/network.service';
import { UserRelatedSettingsService } from '@app/core/settings/user-related-settings.service';
import { AgreementsRepository } from '@app/data/repositories/agreements.repository';
import type { Agreement } from '@app/models/agreement';

const SORTING = 'agreementsSorting';

@Injectable()
export class AgreementsViewModel {
  private readonly networkService = inject(NetworkService);
  private readonly repository = inject(AgreementsRepository);
  private readonly settings = inject(UserRelatedSettingsService);

  readonly searchString = signal('');
  readonly sortBy = signal(this.settings.getSetting(SORTING) ?? 'company_name asc');

  readonly list = new PagedList<Agreement>(
    async (page) =>
      knownRows(
        await this.repository.getAgreements({
          page,
          search_string: this.searchString(),
          sort_by: this.sortBy(),
        }),
      ),
    { kind: 'agreement' },
  );

  /** An empty text ends the search, which is possible offline too. */
  async search(text: string): Promise<void> {
    const wanted = text.trim() ? text : '';
    if (wanted && !this.networkService.hasConnection(true)) return;
    this.searchString.set(wanted);
    await this.list.reload();
  }

  /** The agent finds the contracts in this order the next time, too. */
  async changeSort(value: string): Promise<void> {
    this.settings.changeSetting(SORTING, value);
    this.sortBy.set(value);
    await this.list.reload();
  }
}
