import { inject, Injectable } from '@angular/core';
import { OwnerIssuesViewModel } from '@app/components/issues-list-frame/owner-issues.view-model';
import { injectQueryId } from '@app/core/ui/route-number';
import { MaintenanceEntitiesRepository } from '@app/data/repositories/maintenance-entities.repository';
import type { NewIssueOrigin } from '@app/models/new-issue';

@Injectable()
export class MaintenanceEntityIssuesViewModel extends OwnerIssuesViewModel {
  private readonly repository = inject(MaintenanceEntitiesRepository);

  readonly origin: NewIssueOrigin = { maintenanceEntityId: injectQueryId('maintenanceEntityId') };

  protected loadPage(page: number, sort: string) {
    return this.repository.getMaintenanceEntityIssues(this.ownerNumber, page, sort);
  }
}
