import { inject, Injectable } from '@angular/core';
import { ApiReader } from '@app/core/http/api-reader';
import type { BodyOrNothing } from '@app/core/http/request.service';
import type { RecordAnswer } from '@app/core/records/record-answer';
import type { Agreement, ServicePeriod } from '@app/models/agreement';
import type { PagedCollection } from '@app/models/paged';

/** Contracts. */
@Injectable({ providedIn: 'root' })
export class AgreementsApiSource {
  private readonly reader = inject(ApiReader);

  getAgreements(params: object): Promise<BodyOrNothing<PagedCollection<Agreement>>> {
    return this.reader.get('agreements', params);
  }

  getAgreement(agreement: number): Promise<RecordAnswer<Agreement>> {
    return this.reader.getRecord(`agreements/${agreement}`);
  }

  getServicePeriods(agreement: number, page: number): Promise<BodyOrNothing<PagedCollection<ServicePeriod>>> {
    return this.reader.get(`agreements/${agreement}/service_periods`, { page });
  }
}
