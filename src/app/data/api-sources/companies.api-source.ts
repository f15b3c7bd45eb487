import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { RecordAnswer } from '@app/core/records/record-answer';
import type { Company, LegacyCompany } from '@app/models/company';
import type { Issue } from '@app/models/issue';
import type { PagedCollection, PagedRecords } from '@app/models/paged';

@Injectable({ providedIn: 'root' })
export class CompaniesApiSource {
  private readonly requestService = inject(RequestService);

  getCompanies(params: object): Promise<BodyOrNothing<PagedRecords<Company>>> {
    return this.requestService.get('companies', params);
  }

  getCompany(company: number): Promise<RecordAnswer<LegacyCompany>> {
    return this.requestService.getRecord(`companies/${company}`);
  }

  getCompanyIssues(company: number, params: object): Promise<BodyOrNothing<PagedCollection<Issue>>> {
    return this.requestService.get(`companies/${company}/issues`, params);
  }
}
