import { inject, Injectable, signal } from '@angular/core';
import { knownRows } from '@app/core/lists/known-rows';
import { ListSearch } from '@app/core/lists/list-search';
import { PagedList } from '@app/core/lists/paged-list';
import { UserRelatedSettingsService } from '@app/core/settings/user-related-settings.service';
import { AgreementsRepository } from '@app/data/repositories/agreements.repository';
import type { Agreement } from '@app/models/agreement';

const SORTING = 'agreementsSorting';

@Injectable()
export class AgreementsViewModel {
  private readonly repository = inject(AgreementsRepository);
  private readonly settings = inject(UserRelatedSettingsService);

  private readonly listSearch: ListSearch = new ListSearch(() => this.list);
  readonly searchString = this.listSearch.text;
  readonly search = this.listSearch.find;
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
    { kind: 'agreement', by: () => [this.searchString(), this.sortBy()] },
  );

  /** The order is remembered for the next time. */
  async changeSort(value: string): Promise<void> {
    this.settings.changeSetting(SORTING, value);
    this.sortBy.set(value);
    await this.list.reload();
  }
}
