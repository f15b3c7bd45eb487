import { inject, Injectable } from '@angular/core';
import { OwnerIssuesViewModel } from '@app/components/issues-list-frame/owner-issues.view-model';
import { injectQueryId } from '@app/core/ui/route-number';
import { EquipmentsRepository } from '@app/data/repositories/equipments.repository';
import type { NewIssueOrigin } from '@app/models/new-issue';

@Injectable()
export class EquipmentIssuesViewModel extends OwnerIssuesViewModel {
  private readonly repository = inject(EquipmentsRepository);

  readonly origin: NewIssueOrigin = { equipmentId: injectQueryId('equipmentId') };

  protected loadPage(page: number, sort: string) {
    return this.repository.getEquipmentIssues(this.ownerNumber, page, sort);
  }
}
