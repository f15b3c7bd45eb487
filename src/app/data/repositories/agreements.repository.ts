import { inject, Injectable } from '@angular/core';
import type { Reading } from '@app/core/records/reading';
import { foundRecord, type RecordAnswer } from '@app/core/records/record-answer';
import { SeenRecords } from '@app/core/records/seen-records';
import { AgreementsApiSource } from '@app/data/api-sources/agreements.api-source';
import { AgreementsDbSource } from '@app/data/db-sources/agreements.db-source';
import type { Agreement, ServicePeriod } from '@app/models/agreement';
import type { PagedCollection } from '@app/models/paged';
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

  /** Only the first page replaces what is stored. */
  getAgreements(params: AgreementsParams): Promise<Reading<PagedCollection<Agreement>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getAgreements(params),
      withToast: true,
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

  async getAgreement(sequentialId: number): Promise<Agreement | undefined> {
    return foundRecord((await this.openAgreement(sequentialId)).value);
  }

  /** For a card: also tells why there is no record. */
  openAgreement(sequentialId: number): Promise<Reading<RecordAnswer<Agreement>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getAgreement(sequentialId),
      withToast: true,
      saver: (agreement) => this.dbSource.saveAgreement(agreement),
      fallback: () => this.dbSource.getAgreement(sequentialId),
    });
  }

  getServicePeriods(agreementNumber: number, page: number): Promise<Reading<PagedCollection<ServicePeriod>>> {
    return this.serverOrLocal.read({
      apiCall: () => this.apiSource.getServicePeriods(agreementNumber, page),
      withToast: true,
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
