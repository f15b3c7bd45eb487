import { inject, Injectable } from '@angular/core';
import { OwnerIssuesViewModel } from '@app/components/issues-list-frame/owner-issues.view-model';
import { CompaniesRepository } from '@app/data/repositories/companies.repository';

@Injectable()
export class CompanyIssuesViewModel extends OwnerIssuesViewModel {
  private readonly repository = inject(CompaniesRepository);

  protected loadPage(page: number, sort: string) {
    return this.repository.getCompanyIssues(this.ownerNumber, page, sort);
  }
}
