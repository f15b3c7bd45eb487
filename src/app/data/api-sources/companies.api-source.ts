import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { Company, LegacyCompany } from '@app/models/company';
import type { Issue } from '@app/models/issue';
import type { PagedCollection, PagedRecords } from '@app/models/paged';

@Injectable({ providedIn: 'root' })
export class CompaniesApiSource {
  private readonly requestService = inject(RequestService);

  getCompanies(params: object): Promise<BodyOrNothing<PagedRecords<Company>>> {
    return this.requestService.get('companies', params);
  }

  getCompany(company: number, failed?: (status: number) => void): Promise<BodyOrNothing<LegacyCompany>> {
    return this.requestService.get(`companies/${company}`, {}, failed);
  }

  getCompanyIssues(company: number, params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.requestService.get(`companies/${company}/issues`, params);
  }
}
