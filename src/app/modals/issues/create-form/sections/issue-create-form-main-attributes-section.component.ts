import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { AgreementNamePresenterComponent } from '@app/components/name-presenters/agreement-name-presenter.component';
import { NetworkService } from '@app/core/network/network.service';
import { isBlankId } from '@app/core/shared/blank-id';
import { ToastsService } from '@app/core/ui/toasts.service';
import { ClientPickers } from '@app/modals/client/client-pickers';
import { ScannedEquipmentPicker } from '@app/modals/equipments-search/scanned-equipment.picker';
import { ClientManager } from '@app/services/clients/client-manager';
import { CodeScannerService } from '@app/services/scanner/code-scanner.service';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { AgreementsIconComponent } from '@kit/icons/agreements-icon.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';
import { EquipmentsIconComponent } from '@kit/icons/equipments-icon.component';
import { MaintenanceEntitiesIconComponent } from '@kit/icons/maintenance-entities-icon.component';
import { QrCode24IconComponent } from '@kit/icons/qr-code-24-icon.component';
import { ScanQrNfcOutline24IconComponent } from '@kit/icons/scan-qr-nfc-outline-24-icon.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCreateFormViewModel } from '../issue-create-form.view-model';

/** The client, contract, service aim and equipment of a new ticket. */
@Component({
  selector: 'app-issue-create-form-main-attributes-section',
  imports: [
    AgreementNamePresenterComponent,
    AgreementsIconComponent,
    ClientsIconComponent,
    DotIndicatorIconComponent,
    EquipmentsIconComponent,
    LibSelectFieldComponent,
    LibSimpleButtonComponent,
    MaintenanceEntitiesIconComponent,
    QrCode24IconComponent,
    ScanQrNfcOutline24IconComponent,
    TranslatePipe,
  ],
  // Provided here, so that a card below the form keeps its own client.
  providers: [ClientManager, ClientPickers],
  templateUrl: './issue-create-form-main-attributes-section.component.html',
  styleUrl: './section.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCreateFormMainAttributesSectionComponent {
  private readonly clientManager = inject(ClientManager);
  private readonly clientPickers = inject(ClientPickers);
  private readonly networkService = inject(NetworkService);
  private readonly scannedEquipmentPicker = inject(ScannedEquipmentPicker);
  private readonly toastsService = inject(ToastsService);
  private readonly vm = inject(IssueCreateFormViewModel);

  protected readonly nfcAvailable = inject(CodeScannerService).nfcAvailable;
  protected readonly policies = this.vm.policiesHelper;
  protected readonly errors = this.vm.validations.errors;
  protected readonly values = this.vm.store.values;

  /** Parameters by which the pickers offer only what fits the present choice. */
  private readonly collectionParams = computed(() => {
    const { company, contact, maintenanceEntity, agreement, equipmentsIds } = this.values();
    return {
      company_id: company?.id,
      contact_id: contact?.id,
      maintenance_entity_id: maintenanceEntity?.id,
      agreement_id: agreement?.id,
      equipment_ids: equipmentsIds,
      triggered_field: '',
    };
  });

  protected async changeClient(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const { company, contact } = this.values();
    const chosen = await this.clientPickers.chooseClient(
      company ?? null,
      contact ?? null,
      this.collectionParams(),
    );
    if (chosen) await this.vm.chooseClient(some(chosen[0]), some(chosen[1]));
  }

  protected async clearClient(): Promise<void> {
    await this.vm.chooseClient();
  }

  protected async changeAgreement(): Promise<void> {
    const { agreement = null } = this.values();
    const chosen = await this.clientPickers.chooseAgreement(agreement, this.collectionParams());
    if (chosen) await this.vm.choose({ agreement: some(chosen) }, 'agreement_id');
  }

  protected async clearAgreement(): Promise<void> {
    await this.vm.choose({ agreement: undefined }, 'agreement_id');
  }

  protected async changeMaintenanceEntity(): Promise<void> {
    const { maintenanceEntity: aim = null } = this.values();
    const chosen = await this.clientPickers.chooseMaintenanceEntity(aim, this.collectionParams());
    if (!chosen) return;
    const maintenanceEntity = some(chosen);
    const changes = { maintenanceEntity, maintenanceEntityId: maintenanceEntity?.id };
    await this.vm.choose(changes, 'maintenance_entity_id');
  }

  protected async clearMaintenanceEntity(): Promise<void> {
    const changes = { maintenanceEntity: undefined, maintenanceEntityId: undefined };
    await this.vm.choose(changes, 'maintenance_entity_id');
  }

  /** The tree asks the server after each tap what else fits, so `ClientManager` needs the form's client. */
  protected async changeEquipments(): Promise<void> {
    const { equipmentsIds = [], ...relations } = this.values();
    const { client } = this.clientManager;
    client.setEmptyClient();
    client.setParams({ ...relations, equipments: equipmentsIds.map((id) => ({ id })) });
    const ids = await this.clientPickers.chooseEquipments({
      selected: equipmentsIds,
      collectionParams: this.collectionParams(),
      useInitialParametersOnly: true,
    });
    if (ids) await this.applyEquipments(ids);
  }

  protected async clearEquipments(): Promise<void> {
    await this.applyEquipments([]);
  }

  /** Starts again from equipment: the server finds its client. Without an answer nothing changes. */
  protected async scanQrCode(): Promise<void> {
    const equipmentsIds = await this.scannedEquipmentPicker.choose((message) =>
      this.toastsService.showErrorToast({ message }),
    );
    if (!equipmentsIds) return;
    const { company, contact, ...former } = this.values();
    const changes = { company: undefined, contact: undefined, equipmentsIds, equipments: undefined };
    if (await this.vm.choose(changes, 'equipment_ids')) return;
    this.vm.store.updateValues({
      company,
      contact,
      equipmentsIds: former.equipmentsIds,
      equipments: former.equipments,
    });
  }

  /** The names of the items come from the server. */
  private async applyEquipments(equipmentsIds: readonly number[]): Promise<void> {
    await this.vm.choose({ equipmentsIds, equipments: undefined }, 'equipment_ids');
  }
}

/** Undefined for the pickers' entry for "none". */
const some = <T extends { id: number }>(record: T): T | undefined =>
  isBlankId(record.id) ? undefined : record;
