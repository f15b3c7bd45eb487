import { inject, Injectable } from '@angular/core';
import type { Agreement, ServicePeriod } from '@app/models/agreement';
import type { PagedCollection } from '@app/models/paged';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { HttpClientService } from '@kit/http/http-client.service';

/** Contracts. */
@Injectable({ providedIn: 'root' })
export class AgreementsApiSource {
  private readonly httpClientService = inject(HttpClientService);

  getAgreements(params: object): Promise<HttpClientResult<PagedCollection<Agreement>>> {
    return this.httpClientService.get('agreements', params);
  }

  getAgreement(agreement: number): Promise<HttpClientResult<Agreement>> {
    return this.httpClientService.get(`agreements/${agreement}`);
  }

  getServicePeriods(
    agreement: number,
    page: number,
  ): Promise<HttpClientResult<PagedCollection<ServicePeriod>>> {
    return this.httpClientService.get(`agreements/${agreement}/service_periods`, { page });
  }
}
