import { inject, Injectable } from '@angular/core';
import { RecordsToEdit } from '@app/core/records/records-to-edit';
import { ShownRecord } from '@app/core/records/shown-record';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { MaintenanceEntitiesRepository } from '@app/data/repositories/maintenance-entities.repository';
import type { AssociationEntry } from '@app/modals/association/association';
import type { MaintenanceEntity } from '@app/models/maintenance-entity';
import type { CustomParameter, CustomParameterChange } from '@kit/custom-parameters/custom-parameter';
import type { Outcome } from '@kit/http/outcome';

/**
 * The service aim of one open card. Its changes return whether the server has accepted them. If not, the agent has been
 * told why.
 */
@Injectable()
export class MaintenanceEntityCardViewModel {
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly recordsToEdit = inject(RecordsToEdit);
  private readonly repository = inject(MaintenanceEntitiesRepository);

  readonly shown = new ShownRecord('maintenanceEntity', (number) =>
    this.repository.openMaintenanceEntity(number),
  );
  readonly maintenanceEntity = this.shown.record;

  /** Returns the server's latest version, for editors. */
  aimToEdit(): Promise<MaintenanceEntity | null> {
    return this.recordsToEdit.latest(this.shown);
  }

  handleNameUpdate(name: string): Promise<boolean> {
    return this.update((number) => this.repository.updateMaintenanceEntity(number, { name }));
  }

  handleCompanyUpdate({ id }: AssociationEntry): Promise<boolean> {
    return this.update((number) => this.repository.updateMaintenanceEntity(number, { company_id: id }));
  }

  async handleUpdateCustomParameter(
    change: CustomParameterChange,
    opened: CustomParameter,
  ): Promise<boolean> {
    const custom_parameters = await this.recordsToEdit.ownParameter(this.shown, opened, change);
    if (!custom_parameters) return false;
    return this.update((number) =>
      this.repository.updateMaintenanceEntityParameters(number, { custom_parameters }),
    );
  }

  private async update(send: (number: number) => Promise<Outcome>): Promise<boolean> {
    const aim = this.maintenanceEntity();
    if (!aim) return false;
    const outcome = await this.loaderProvider.during(() => send(aim.sequential_id));
    return outcome.kind === 'done';
  }
}
