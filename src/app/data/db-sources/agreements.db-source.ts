import { inject, Injectable } from '@angular/core';
import { saveOwnedRows } from '@app/core/database/rows';
import { SqlService } from '@app/core/database/sql.service';
import { Agreement } from '@app/data/entities/agreement.entity';
import { ServicePeriod } from '@app/data/entities/service-period.entity';
import type {
  Agreement as AgreementRecord,
  ServicePeriod as ServicePeriodRecord,
} from '@app/models/agreement';
import type { FindManyOptions } from 'typeorm';
import { NumberedTable } from './numbered-table';

/** The stored contracts and their service periods. */
@Injectable({ providedIn: 'root' })
export class AgreementsDbSource {
  private readonly sql = inject(SqlService);
  private readonly agreements = new NumberedTable(this.sql, Agreement, 'sequentialId', { title: 'ASC' });

  getAgreementsWithCount(options?: FindManyOptions<Agreement>): Promise<[Agreement[], number]> {
    return this.agreements.getWithCount(options);
  }

  getAgreement(number: number): Promise<Agreement | undefined> {
    return this.agreements.get(number);
  }

  saveAgreements(agreements: readonly AgreementRecord[], replace = false): Promise<void> {
    return replace ? this.agreements.update(agreements) : this.agreements.save(agreements, false);
  }

  saveAgreement(agreement: AgreementRecord): Promise<void> {
    return this.agreements.save([agreement]);
  }

  removeAgreement(number: number): Promise<void> {
    return this.agreements.remove(number);
  }

  getServicePeriodsWithCount(options: FindManyOptions<ServicePeriod>): Promise<[ServicePeriod[], number]> {
    return this.sql.db.getRepository(ServicePeriod).findAndCount(options);
  }

  /** An empty list deletes nothing. */
  async saveServicePeriods(
    agreementNumber: number,
    periods: readonly ServicePeriodRecord[],
    replace = false,
  ): Promise<void> {
    if (!periods.length) return;
    const owner = { agreementSequentialId: agreementNumber };
    await this.sql.transaction((manager) => saveOwnedRows(manager, ServicePeriod, owner, periods, replace));
  }
}
