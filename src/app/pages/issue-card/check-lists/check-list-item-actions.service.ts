import { inject, Injectable } from '@angular/core';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import type { PopoverAction } from '@app/components/actions-popover/popover-action';
import { QueuedActionMenu } from '@app/components/actions-popover/queued-action-menu';
import { NetworkService } from '@app/core/network/network.service';
import { serversAnswer } from '@app/core/records/reading';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { OpenScreen } from '@app/core/ui/open-screen';
import { CheckListItemsRepository } from '@app/data/repositories/check-list-items.repository';
import type { CheckListItem } from '@app/models/check-list-item';
import type { ChecklistItemCheckAsyncAction } from '@app/models/offline-actions/checklist-item-check.async-action';
import { CopyOutline24IconComponent } from '@kit/icons/copy-outline-24-icon.component';
import { DeleteOutline24IconComponent } from '@kit/icons/delete-outline-24-icon.component';
import { PenOutline24IconComponent } from '@kit/icons/pen-outline-24-icon.component';
import { TranslateService } from '@ngx-translate/core';
import { CheckListPageViewModel } from './check-list-page.view-model';

/** The menu that opens by a long press on an item. */
@Injectable()
export class CheckListItemActionsService {
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly alertService = inject(AlertService);
  private readonly checkListItemsRepository = inject(CheckListItemsRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly networkService = inject(NetworkService);
  private readonly openScreen = inject(OpenScreen);
  private readonly queuedActionMenu = inject(QueuedActionMenu);
  private readonly translate = inject(TranslateService);
  private readonly vm = inject(CheckListPageViewModel);

  /** @param pending the newest queued check of the item, or of a point below it. */
  async showActionsPopup(
    event: Event,
    item: CheckListItem,
    pending?: ChecklistItemCheckAsyncAction,
  ): Promise<void> {
    const isPoint = item.item_type === 'point';
    const entries = [
      ...(isPoint && !item.checked && !pending && this.vm.canUpdateCheckList() ? [this.editEntry(item)] : []),
      ...(isPoint && this.vm.canCreateCheckList() ? [this.duplicateEntry(item)] : []),
      ...(!pending && this.vm.canUpdateCheckList() ? [this.deleteEntry(item)] : []),
      ...(isPoint && pending ? this.queuedActionMenu.entries(() => pending) : []),
    ];
    if (entries.length) await this.actionsPopoverController.open(event, entries);
  }

  private editEntry(item: CheckListItem): PopoverAction {
    const handler = () => this.editCheckListItem(item);
    return { icon: PenOutline24IconComponent, title: this.text('button.edit'), handler };
  }

  private duplicateEntry(item: CheckListItem): PopoverAction {
    const handler = () => this.duplicateCheckListItem(item);
    return { icon: CopyOutline24IconComponent, title: this.text('button.duplicate'), handler };
  }

  private deleteEntry(item: CheckListItem): PopoverAction {
    const handler = () => this.showConfirmDeletion(item);
    return {
      icon: DeleteOutline24IconComponent,
      type: 'critic',
      title: this.text('button.delete'),
      handler,
    };
  }

  /**
   * Begins with the server's version, since the form sends the whole item back. The repository puts the changed item
   * into the list.
   */
  private async editCheckListItem({ id }: CheckListItem): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const { issueSequentialId } = this.vm;
    const left = this.openScreen.signal;
    const checkListItemForUpdate = await this.loaderProvider.during(async () =>
      serversAnswer(await this.checkListItemsRepository.getCheckListItem(issueSequentialId, id)),
    );
    if (!checkListItemForUpdate || checkListItemForUpdate.checked || left.aborted) return;
    const { CheckListItemFormModalComponent } =
      await import('./item-form/check-list-item-form-modal.component');
    await this.modalPages.show(CheckListItemFormModalComponent, {
      issueSequentialId,
      checkListItemForUpdate,
    });
  }

  private async duplicateCheckListItem({ id }: CheckListItem): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    await this.vm.changeList(() =>
      this.checkListItemsRepository.duplicateCheckListItem(this.vm.issueSequentialId, id),
    );
  }

  private showConfirmDeletion(item: CheckListItem): Promise<void> {
    const confirms = 'modals.check-list-item-form.delete.confirms';
    const kind = item.children?.length ? 'header_with_nested_items' : item.item_type;
    return this.alertService.showConfirmation({
      header: this.text(`${confirms}.${kind}`),
      message: item.files_parameter?.value ? this.text(`${confirms}.files_dependency_message`) : '',
      okHandler: () => void this.removeCheckListItem(item),
    });
  }

  private async removeCheckListItem({ id }: CheckListItem): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    await this.vm.changeList(() =>
      this.checkListItemsRepository.destroyCheckListItem(this.vm.issueSequentialId, id),
    );
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
