import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { AgreementNamePresenterComponent } from '@app/components/name-presenters/agreement-name-presenter.component';
import { AlertService } from '@app/core/ui/alert.service';
import type { ClientRelations, GivenRelations } from '@app/models/client-relations';
import { ContactCompanyNamePipe } from '@app/pipes/contact-company-name.pipe';
import { ClientManager } from '@app/services/clients/client-manager';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { CodeScannerService } from '@app/services/scanner/code-scanner.service';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { AgreementsIconComponent } from '@kit/icons/agreements-icon.component';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { EquipmentsIconComponent } from '@kit/icons/equipments-icon.component';
import { MaintenanceEntitiesIconComponent } from '@kit/icons/maintenance-entities-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { QrCode24IconComponent } from '@kit/icons/qr-code-24-icon.component';
import { ScanQrNfcOutline24IconComponent } from '@kit/icons/scan-qr-nfc-outline-24-icon.component';
import { SanitizerPipe } from '@kit/pipes/sanitizer.pipe';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ScannedEquipmentPicker } from '../equipments-search/scanned-equipment.picker';
import { ClientPickers } from './client-pickers';

export interface ClientPermissions {
  canUpdateClient?: boolean;
  canUpdateAgreement?: boolean;
  canUpdateMaintenanceEntity?: boolean;
  canUpdateEquipment?: boolean;
}

/**
 * Edits the client, contract, service aim and equipment of a ticket together. The server says what else changes with
 * each choice. Closes with all five values, or without a result when the agent went back.
 */
@Component({
  selector: 'page-modal-client',
  imports: [
    AgreementNamePresenterComponent,
    AgreementsIconComponent,
    ClientsIconComponent,
    ContactCompanyNamePipe,
    EquipmentsIconComponent,
    FormFrameComponent,
    LibSelectFieldComponent,
    LibSimpleButtonComponent,
    MaintenanceEntitiesIconComponent,
    QrCode24IconComponent,
    SanitizerPipe,
    ScanQrNfcOutline24IconComponent,
    TranslatePipe,
  ],
  providers: [ClientManager, ClientPickers],
  templateUrl: './client-modal.page.html',
  styleUrl: './client-modal.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ClientModalPage implements OnInit {
  private readonly alertService = inject(AlertService);
  private readonly clientManager = inject(ClientManager);
  private readonly clientPickers = inject(ClientPickers);
  private readonly scannedEquipmentPicker = inject(ScannedEquipmentPicker);
  private readonly visibilityService = inject(VisibilityService);

  /** The present values of the ticket. */
  readonly client = input<GivenRelations>({});
  readonly permissions = input<ClientPermissions>({});

  protected readonly PenIcon = PenOutline24IconComponent;
  protected readonly nfcAvailable = inject(CodeScannerService).nfcAvailable;

  protected readonly isClientVisible = this.visibilityService.visibilityOf('clients_active');
  protected readonly isAgreementVisible = this.visibilityService.visibilityOf('agreements_active');
  protected readonly isMaintenanceEntityVisible = this.visibilityService.visibilityOf(
    'maintenance_entities_active',
  );
  protected readonly isEquipmentVisible = this.visibilityService.visibilityOf('equipments_active');

  /** The server is being asked what changes with the last choice. Meanwhile the agent can leave, but not choose. */
  protected readonly isBusy = signal(false);

  protected readonly state = this.clientManager.client;
  protected readonly values = () => this.state.values;

  ngOnInit(): void {
    void this.during(() => this.clientManager.setClient(this.client()));
  }

  protected async changeClient(): Promise<void> {
    if (!this.permissions().canUpdateClient) return;
    const client = await this.clientPickers.chooseClient();
    if (client) await this.during(() => this.clientManager.changeClient(...client));
  }

  protected async changeAgreement(): Promise<void> {
    if (!this.permissions().canUpdateAgreement) return;
    const agreement = await this.clientPickers.chooseAgreement();
    if (agreement) await this.applyAgreement(agreement);
  }

  protected async changeMaintenanceEntity(): Promise<void> {
    if (!this.permissions().canUpdateMaintenanceEntity) return;
    const maintenanceEntity = await this.clientPickers.chooseMaintenanceEntity();
    if (maintenanceEntity) await this.applyMaintenanceEntity(maintenanceEntity);
  }

  protected async changeEquipment(): Promise<void> {
    if (!this.permissions().canUpdateEquipment) return;
    const ids = await this.clientPickers.chooseEquipments({ isCollectionParamsFixed: true });
    if (ids) await this.applyEquipments(ids);
  }

  protected async scanQrCode(): Promise<void> {
    const ids = await this.scannedEquipmentPicker.choose((reason) =>
      this.alertService.showDefaultError(reason),
    );
    if (ids) await this.during(() => this.clientManager.replaceByEquipments(ids));
  }

  /** The other values belong to the client, so they go too. */
  protected destroyClient(): Promise<void> {
    return this.during(() => this.clientManager.setClient(this.state.emptyClient));
  }

  protected destroyAgreement(): Promise<void> {
    return this.applyAgreement(this.state.emptyClient.agreement);
  }

  protected destroyMaintenanceEntity(): Promise<void> {
    return this.applyMaintenanceEntity(this.state.emptyClient.maintenanceEntity);
  }

  protected destroyEquipment(): Promise<void> {
    return this.applyEquipments([]);
  }

  protected showDestroyButton(value: { id: number } | readonly { id: number }[]): boolean {
    return [value].flat().some(({ id }) => id > 0);
  }

  private applyAgreement(agreement: ClientRelations['agreement']): Promise<void> {
    return this.during(() => this.clientManager.changeAgreement(agreement));
  }

  private applyMaintenanceEntity(aim: ClientRelations['maintenanceEntity']): Promise<void> {
    return this.during(() => this.clientManager.changeMaintenanceEntity(aim));
  }

  private applyEquipments(ids: readonly number[]): Promise<void> {
    return this.during(() => this.clientManager.changeEquipments(ids));
  }

  private async during(change: () => Promise<unknown>): Promise<void> {
    this.isBusy.set(true);
    try {
      await change();
    } finally {
      this.isBusy.set(false);
    }
  }
}
