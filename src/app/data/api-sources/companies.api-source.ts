import { inject, Injectable } from '@angular/core';
import type { Company, LegacyCompany } from '@app/data/models/company';
import type { Issue } from '@app/data/models/issue';
import type { PagedCollection, PagedRecords } from '@app/data/models/paged';
import { type BodyOrNothing, RequestService } from '@app/services/http/request.service';

@Injectable({ providedIn: 'root' })
export class CompaniesApiSource {
  private readonly requestService = inject(RequestService);

  getCompanies(params: object): Promise<BodyOrNothing<PagedRecords<Company>>> {
    return this.requestService.get('companies', params);
  }

  getCompany(company: number): Promise<BodyOrNothing<LegacyCompany>> {
    return this.requestService.get(`companies/${company}`);
  }

  getCompanyIssues(company: number, params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.requestService.get(`companies/${company}/issues`, params);
  }
}
