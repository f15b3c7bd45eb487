import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { InfoSheetComponent } from '@app/components/info-sheet/info-sheet.component';
import { FabButtonComponent } from '@app/components/fab-button/fab-button.component';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { NetworkService } from '@app/core/network/network.service';
import { ModalPages } from '@app/core/ui/modal-pages';
import { IssueDocumentsRepository } from '@app/data/repositories/bound-documents.repositories';
import { DocumentsRepository } from '@app/data/repositories/documents.repository';
import { SideMenuDirective } from '@app/directives/side-menu.directive';
import { IonFab } from '@ionic/angular/ion-fab';
import { NavController } from '@ionic/angular/nav-controller';
import { LibHeaderButtonComponent } from '@kit/headers/lib-header-button.component';
import { Add24IconComponent } from '@kit/icons/add-24-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { PaymentCardOutline24IconComponent } from '@kit/icons/payment-card-outline-24-icon.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ServiceLineActions } from './service-line.actions';
import { ServicesListItemComponent } from './services-list-item.component';
import { ServicesNavigationTabsComponent } from './services-navigation-tabs.component';
import { ServicesTotalCardComponent } from './services-total-card.component';
import { ServicesViewModel } from './services.view-model';
import { WritingOffDocumentsListItemComponent } from './writing-off-documents-list-item.component';

/** The services and materials of a ticket with their prices, and the goods written off for it. */
@Component({
  selector: 'app-services-page',
  imports: [
    Add24IconComponent,
    FabButtonComponent,
    InfoCircleIconComponent,
    IonFab,
    LibHeaderButtonComponent,
    ListFrameComponent,
    ListRowDirective,
    InfoSheetComponent,
    ServicesListItemComponent,
    ServicesNavigationTabsComponent,
    ServicesTotalCardComponent,
    TranslatePipe,
    WritingOffDocumentsListItemComponent,
  ],
  providers: [
    ServiceLineActions,
    ServicesViewModel,
    // Write-offs are changed as documents of the ticket.
    { provide: DocumentsRepository, useExisting: IssueDocumentsRepository },
  ],
  hostDirectives: [SideMenuDirective],
  templateUrl: './services.page.html',
  styleUrl: './services.page.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServicesPage {
  private readonly modalPages = inject(ModalPages);
  private readonly navController = inject(NavController);
  private readonly networkService = inject(NetworkService);
  private readonly serviceActions = inject(ServiceLineActions);
  protected readonly vm = inject(ServicesViewModel);

  protected readonly EMPTY_ICON = PaymentCardOutline24IconComponent;
  protected readonly isInfoModalOpen = signal(false);

  constructor() {
    void this.vm.fetchFirstPage();
  }

  protected createItem(): void {
    void (this.vm.servicesTabSelected() ? this.serviceActions.openForm() : this.createDocument());
  }

  /** Only documents have a page of their own, lines have none. */
  protected openDocument({ id }: { id: number }): void {
    if (this.vm.servicesTabSelected()) return;
    void this.navController.navigateForward(['/issues', this.vm.issueSequentialId, 'documents', id]);
  }

  private async createDocument(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const { CreateWritingOffModalComponent } =
      await import('@app/modals/writing-off/create-writing-off-modal.component');
    const { issueSequentialId } = this.vm;
    await this.modalPages.show(CreateWritingOffModalComponent, { issueSequentialId });
  }
}
