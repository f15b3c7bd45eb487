import { inject, Injectable } from '@angular/core';
import { OwnerIssuesViewModel } from '@app/components/issues-list-frame/owner-issues.view-model';
import { MaintenanceEntitiesRepository } from '@app/data/repositories/maintenance-entities.repository';

@Injectable()
export class MaintenanceEntityIssuesViewModel extends OwnerIssuesViewModel {
  private readonly repository = inject(MaintenanceEntitiesRepository);

  protected loadPage(page: number, sort: string) {
    return this.repository.getMaintenanceEntityIssues(this.ownerNumber, page, sort);
  }
}
