import { inject, Injectable } from '@angular/core';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { whenCreated } from '@app/core/lists/when-created';
import { NetworkService } from '@app/core/network/network.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { CheckListTemplatesRepository } from '@app/data/repositories/check-list-templates.repository';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { LoadTreeLevel } from '@app/modals/tree-select/tree-level';
import type { CheckListTemplateNode } from '@app/models/check-list-template';
import type { TreeCollectionItem } from '@app/models/tree-page';
import { AddOutline24IconComponent } from '@kit/icons/add-outline-24-icon.component';
import { ListAddOutline24IconComponent } from '@kit/icons/list-add-outline-24-icon.component';
import { TranslateService } from '@ngx-translate/core';
import { CheckListPageViewModel } from './check-list-page.view-model';

const GROUP_TYPE = 'group';
const SEARCH_PAUSE_MS = 300;

/** Adds items to a check list: new ones, or those of a template. */
@Injectable()
export class CheckListAdditionsService {
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly checkListTemplatesRepository = inject(CheckListTemplatesRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly modalPages = inject(ModalPages);
  private readonly networkService = inject(NetworkService);
  private readonly pickersController = inject(PickersController);
  private readonly translate = inject(TranslateService);
  private readonly vm = inject(CheckListPageViewModel);

  private isWriting = false;

  constructor() {
    whenCreated('checkListItem', () => this.isWriting || this.vm.reloadChangedList());
  }

  async showCreateActions(event: Event): Promise<void> {
    await this.actionsPopoverController.open(event, [
      {
        icon: AddOutline24IconComponent,
        title: this.text('pages.check-list.footer.create-button'),
        handler: () => this.createCheckListItem(),
      },
      {
        icon: ListAddOutline24IconComponent,
        title: this.text('pages.check-list.footer.create-template-button'),
        handler: () => this.copyCheckListFromTemplate(),
      },
    ]);
  }

  private async createCheckListItem(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const { CheckListItemFormModalComponent } =
      await import('./item-form/check-list-item-form-modal.component');
    const { issueSequentialId } = this.vm;
    this.isWriting = true;
    const created = await this.modalPages.open<object>(CheckListItemFormModalComponent, {
      issueSequentialId,
    });
    this.isWriting = false;
    if (created) await this.loaderProvider.during(() => this.vm.reloadChangedList());
  }

  private async copyCheckListFromTemplate(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const template = await this.pickersController.chooseFromTree({
      loadCollection: this.loadTemplates,
      isItemSelectable: ({ type }) => type !== GROUP_TYPE,
      searchPlaceholder: this.text('modals.template-select.title'),
      debounce: SEARCH_PAUSE_MS,
    });
    if (!template) return;
    await this.vm.changeList(() =>
      this.checkListTemplatesRepository.createCheckListFromTemplate(
        this.vm.issueSequentialId,
        Number(template.value),
      ),
    );
  }

  private readonly loadTemplates: LoadTreeLevel = async ({ search, parent_id: parentId }) => {
    const nodes = await this.checkListTemplatesRepository.getCheckListTemplates(this.vm.issueSequentialId, {
      search,
      parentId,
    });
    return nodes && { collection: nodes.map(treeItem), page: 1, is_last_page: true };
  };

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}

function treeItem({ id, name, type, isParent, path }: CheckListTemplateNode): TreeCollectionItem {
  return {
    value: String(id),
    title: name,
    type,
    is_parent: isParent ? 't' : 'f',
    fullpath: [...(path ?? []), { name }].map((element, index) => ({ id: index, ...element })),
  };
}
