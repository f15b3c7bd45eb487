import { inject, Injectable } from '@angular/core';
import { OwnerIssuesViewModel } from '@app/components/issues-list-frame/owner-issues.view-model';
import { EquipmentsRepository } from '@app/data/repositories/equipments.repository';

@Injectable()
export class EquipmentIssuesViewModel extends OwnerIssuesViewModel {
  private readonly repository = inject(EquipmentsRepository);

  protected loadPage(page: number, sort: string) {
    return this.repository.getEquipmentIssues(this.ownerNumber, page, sort);
  }
}
