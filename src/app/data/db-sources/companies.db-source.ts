import { inject, Injectable } from '@angular/core';
import { DbService } from '@app/core/database/db.service';
import { unmarked, updateRecords } from '@app/core/database/stored-records';
import type { Company } from '@app/models/company';

@Injectable({ providedIn: 'root' })
export class CompaniesDbSource {
  private readonly db = inject(DbService);

  getCompanies(): Company[] {
    return this.companies.chain().simplesort('name').data().map(unmarked);
  }

  getCompany(number: number): Company | undefined {
    const company = this.companies.findOne({ sequentialId: number });
    return company ? unmarked(company) : undefined;
  }

  saveCompanies(companies: readonly Company[]): void {
    updateRecords(this.companies, companies);
  }

  saveCompany(company: Company): void {
    updateRecords(this.companies, [company]);
  }

  private get companies() {
    return this.db.companiesCollection;
  }
}
