import { inject, Injectable } from '@angular/core';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { NetworkService } from '@app/core/network/network.service';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { OpenScreen } from '@app/core/ui/open-screen';
import { ToastsService } from '@app/core/ui/toasts.service';
import { ServicesRepository } from '@app/data/repositories/services.repository';
import type { IssueService } from '@app/models/issue-service';
import { DeleteOutline24IconComponent } from '@kit/icons/delete-outline-24-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { TranslateService } from '@ngx-translate/core';
import { ServicesViewModel } from './services.view-model';

/** Adds, edits and deletes the lines of a ticket. The list changes when the server has answered. */
@Injectable()
export class ServiceLineActions {
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly alertService = inject(AlertService);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly networkService = inject(NetworkService);
  private readonly openScreen = inject(OpenScreen);
  private readonly servicesRepository = inject(ServicesRepository);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  private readonly vm = inject(ServicesViewModel);

  async openActionsPopover(event: Event, line: IssueService): Promise<void> {
    await this.actionsPopoverController.open(event, [
      {
        icon: PenOutline24IconComponent,
        title: this.text('button.edit'),
        handler: () => this.openForm(line.sequential_id),
      },
      {
        icon: DeleteOutline24IconComponent,
        title: this.text('button.delete'),
        type: 'critic',
        handler: () => this.showDeleteConfirmation(line),
      },
    ]);
  }

  /** Without a number the form makes a new line. The ticket may still be missing when only the lines have loaded. */
  async openForm(serviceSequentialId?: number): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const left = this.openScreen.signal;
    const issue = await this.loaderProvider.during(() => this.vm.loadIssue());
    if (!issue || left.aborted) return;
    const { ServiceItemFormModalComponent } =
      await import('@app/modals/service-item/service-item-form-modal.component');
    await this.modalPages.show(ServiceItemFormModalComponent, { issue, serviceSequentialId });
  }

  private async showDeleteConfirmation(line: IssueService): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    await this.alertService.showCustomError(
      this.text('pages.services.services-tab.delete-alert.header'),
      this.text('pages.services.services-tab.delete-alert.body'),
      [
        { text: this.text('button.to-cancel'), role: 'cancel' },
        { text: this.text('button.delete'), handler: () => void this.deleteService(line) },
      ],
    );
  }

  private async deleteService({ sequential_id }: IssueService): Promise<void> {
    const { kind } = await this.loaderProvider.during(() =>
      this.servicesRepository.deleteIssueService(this.vm.issueSequentialId, sequential_id),
    );
    // If the line no longer existed, the agent has been told.
    if (kind !== 'done') return;
    await this.toastsService.showActionCompleteToast({
      message: this.text('pages.services.services-tab.service-deleted-toast'),
    });
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
