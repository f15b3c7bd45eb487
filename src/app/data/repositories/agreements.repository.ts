import { inject, Injectable } from '@angular/core';
import { SeenRecords } from '@app/core/records/seen-records';
import { AgreementsApiSource } from '@app/data/api-sources/agreements.api-source';
import { AgreementsDbSource } from '@app/data/db-sources/agreements.db-source';
import type { Agreement, ServicePeriod } from '@app/models/agreement';
import type { PagedCollection } from '@app/models/paged';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { ServerOrLocal } from './server-or-local';
import { asksForSome, storedCollection } from './stored-pages';

export interface AgreementsParams {
  page?: number;
  search_string?: string;
  sort_by?: string;
}

/** Contracts and their service periods. */
@Injectable({ providedIn: 'root' })
export class AgreementsRepository {
  private readonly apiSource = inject(AgreementsApiSource);
  private readonly dbSource = inject(AgreementsDbSource);
  private readonly seenRecords = inject(SeenRecords);
  private readonly serverOrLocal = inject(ServerOrLocal);

  /** Only the first page renews what is stored. */
  getAgreements(params: AgreementsParams): Promise<HttpClientResult<PagedCollection<Agreement>>> {
    return this.serverOrLocal.callForResult({
      apiCall: () => this.apiSource.getAgreements(params),
      saver: ({ collection }, asked) => {
        this.seenRecords.remember('agreement', collection, asked);
        return this.dbSource.saveAgreements(collection, params.page === 1);
      },
      fallback: () =>
        storedCollection<Agreement>(params.page, (range) =>
          this.dbSource.getAgreementsWithCount({ order: { id: 'DESC' }, ...range }),
        ),
      waitsForServer: asksForSome(params),
    });
  }

  getAgreement(sequentialId: number): Promise<HttpClientResult<Agreement | undefined>> {
    return this.serverOrLocal.callForResult<Agreement | undefined>({
      apiCall: () => this.apiSource.getAgreement(sequentialId),
      saver: (agreement) => agreement && this.dbSource.saveAgreement(agreement),
      fallback: () => this.dbSource.getAgreement(sequentialId),
    });
  }

  getServicePeriods(
    agreementNumber: number,
    page: number,
  ): Promise<HttpClientResult<PagedCollection<ServicePeriod>>> {
    return this.serverOrLocal.callForResult({
      apiCall: () => this.apiSource.getServicePeriods(agreementNumber, page),
      saver: ({ collection }) => this.dbSource.saveServicePeriods(agreementNumber, collection, page === 1),
      fallback: () =>
        storedCollection<ServicePeriod>(page, (range) =>
          this.dbSource.getServicePeriodsWithCount({
            where: { agreementSequentialId: agreementNumber },
            ...range,
          }),
        ),
    });
  }
}
