import { inject, Injectable } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import { foundRecord, NO_SUCH_RECORD, type RecordAnswer } from '@app/core/records/record-answer';
import { SeenRecords } from '@app/core/records/seen-records';
import { CompaniesApiSource } from '@app/data/api-sources/companies.api-source';
import { CompaniesDbSource } from '@app/data/db-sources/companies.db-source';
import { objectWith } from '@app/data/db-sources/json-conditions';
import { CompanyLegacySerializer } from '@app/data/serializers/company-legacy.serializer';
import type { Company, LegacyCompany } from '@app/models/company';
import type { Issue } from '@app/models/issue';
import type { PagedCollection, PagedRecords } from '@app/models/paged';
import { IssuePages } from './issue-pages';
import { ServerOrLocal } from './server-or-local';
import { allRecords, asksForSome } from './stored-pages';

@Injectable({ providedIn: 'root' })
export class CompaniesRepository {
  private readonly apiSource = inject(CompaniesApiSource);
  private readonly dbSource = inject(CompaniesDbSource);
  private readonly serializer = inject(CompanyLegacySerializer);
  private readonly issuePages = inject(IssuePages);
  private readonly seenRecords = inject(SeenRecords);
  private readonly serverOrLocal = inject(ServerOrLocal);

  async getCompany(sequentialId: number): Promise<Company | undefined> {
    return foundRecord((await this.openCompany(sequentialId)).value);
  }

  /** For a card: also tells why there is no record. */
  openCompany(sequentialId: number): Promise<Reading<RecordAnswer<Company>>> {
    return this.serverOrLocal.read({
      apiCall: async () => {
        const answer = await this.apiSource.getCompany(sequentialId);
        return answer && answer !== NO_SUCH_RECORD ? this.toCompany(answer) : answer;
      },
      withToast: true,
      saver: (company) => this.dbSource.saveCompanies([company]),
      fallback: () => this.dbSource.getCompany(sequentialId),
    });
  }

  getCompanies(params: object): Promise<Reading<PagedRecords<Company>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getCompanies(params),
      withToast: true,
      saver: ({ records }) => this.dbSource.saveCompanies(this.seenRecords.remember('company', records)),
      fallback: () => allRecords(this.dbSource.getCompanies()),
      waitsForServer: asksForSome(params),
    });
  }

  getCompanyIssues(
    sequentialId: number,
    page: number,
    sort?: string,
    replace = true,
  ): Promise<Reading<PagedCollection<Issue>>> {
    return this.issuePages.get({
      apiCall: () => this.apiSource.getCompanyIssues(sequentialId, { page, sort_by: sort }),
      page,
      where: { company: objectWith('sequential_id', sequentialId) },
      list: `issues of company ${sequentialId}`,
      replace,
      withToast: true,
    });
  }

  /** Only lists tell whether a company is archived and of which category it is. */
  private toCompany(answer: LegacyCompany): Company {
    const { active = true, category } = this.dbSource.getCompany(answer.sequential_id) ?? {};
    return { ...this.serializer.mapFromLegacy(answer), active, category };
  }
}
