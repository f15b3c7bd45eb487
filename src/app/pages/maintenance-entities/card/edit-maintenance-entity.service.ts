import { inject, Injectable } from '@angular/core';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { MaintenanceEntity } from '@app/models/maintenance-entity';
import { TranslateService } from '@ngx-translate/core';
import { MaintenanceEntityCardViewModel } from './maintenance-entity-card.view-model';

/** Opens the editors of a service aim's card. Each stays open until the server has accepted the change. */
@Injectable()
export class EditMaintenanceEntityService {
  private readonly pickers = inject(PickersController);
  private readonly translate = inject(TranslateService);
  private readonly vm = inject(MaintenanceEntityCardViewModel);

  async changeName(): Promise<void> {
    const aim = await this.editable();
    if (!aim) return;
    const inputs = { pageTitle: this.text('name'), value: aim.name, required: true };
    await this.pickers.enterText(inputs, (name) => this.vm.handleNameUpdate(name));
  }

  async changeCompany(): Promise<void> {
    const aim = await this.editable();
    if (!aim) return;
    const inputs = {
      title: this.text('company'),
      selectedItem: aim.company,
      nameProp: 'name',
      collectionUrl: 'collections/companies',
      includeBlank: false,
      additionalOptions: { company_role_action: 'create_maintenance_entities' },
    };
    await this.pickers.chooseEntry(inputs, (company) => this.vm.handleCompanyUpdate(company));
  }

  private async editable(): Promise<MaintenanceEntity | undefined> {
    if (!this.vm.maintenanceEntity()?.can_update_system_attributes) return undefined;
    const aim = await this.vm.aimToEdit();
    return aim?.can_update_system_attributes ? aim : undefined;
  }

  private text(key: string): string {
    return this.translate.instant(`pages.maintenance-entity-card.${key}`) as string;
  }
}
