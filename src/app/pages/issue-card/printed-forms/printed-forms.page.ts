import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import type { PopoverAction } from '@app/components/actions-popover/popover-action';
import { ListFrameComponent } from '@app/components/list-frame/list-frame.component';
import { ListRowDirective } from '@app/components/list-frame/list-row.directive';
import { PagedList } from '@app/core/lists/paged-list';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { injectRouteNumber } from '@app/core/ui/route-number';
import { PrintedFormsRepository } from '@app/data/repositories/printed-forms.repository';
import { AsyncDownloadUseCase } from '@app/services/printed-forms/async-download.use-case';
import {
  AttachToCommentUseCase,
  type GeneratedAttachment,
} from '@app/services/printed-forms/attach-to-comment.use-case';
import { NavController } from '@ionic/angular/nav-controller';
import { ArrowDownload24IconComponent } from '@kit/icons/arrow-download-24-icon.component';
import { ArrowRightOutline24IconComponent } from '@kit/icons/arrow-right-outline-24-icon.component';
import { MoreVerticalIconComponent } from '@kit/icons/more-vertical-icon.component';
import { LibActionItemComponent } from '@kit/rows/lib-action-item.component';
import { TranslateService } from '@ngx-translate/core';
import { map } from 'rxjs';

/** The documents that the server can make of a ticket. They can be downloaded or attached to a comment. */
@Component({
  selector: 'page-printed-forms',
  imports: [LibActionItemComponent, ListFrameComponent, ListRowDirective, MoreVerticalIconComponent],
  template: `
    <app-list-frame
      title="pages.printed-forms.title"
      emptyText="pages.printed-forms.no-items"
      [list]="list"
      [hasCount]="false"
      [rowsOpen]="false"
    >
      <ng-template [listRow]="list" let-form>
        <lib-action-item
          class="surface-card"
          [attr.aria-disabled]="!canStartDownload()"
          (click)="showActionsPopup($event, form.sequentialId)"
        >
          <span left class="name">{{ form.name }}</span>
          <more-vertical-icon width="24" height="24" />
        </lib-action-item>
      </ng-template>
    </app-list-frame>
  `,
  styles: `
    .name {
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
    more-vertical-icon {
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    [aria-disabled='true'] {
      color: var(--TEXT_FAINT_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrintedFormsPage {
  private readonly actionsPopover = inject(ActionsPopoverController);
  private readonly asyncDownloadUseCase = inject(AsyncDownloadUseCase);
  private readonly attachToCommentUseCase = inject(AttachToCommentUseCase);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly navController = inject(NavController);
  private readonly printedFormsRepository = inject(PrintedFormsRepository);
  private readonly translate = inject(TranslateService);

  private readonly issueSequentialId = injectRouteNumber();
  private readonly canAttachToComment =
    inject(ActivatedRoute).snapshot.paramMap.get('canAttachToComment') === 'true';

  protected readonly list = new PagedList((page) =>
    this.printedFormsRepository.getPrintedForms(this.issueSequentialId, page),
  );
  /** Only one download runs at a time, for all tickets. */
  protected readonly canStartDownload = toSignal(
    this.asyncDownloadUseCase.operationInProgress$.pipe(map((isInProgress) => !isInProgress)),
    { requireSync: true },
  );

  constructor() {
    void this.list.reload();
  }

  protected showActionsPopup(event: Event, form: number): void {
    if (this.canStartDownload()) void this.actionsPopover.open(event, this.actionsFor(form));
  }

  private actionsFor(form: number): PopoverAction[] {
    const download = {
      title: this.nameOf('download'),
      icon: ArrowDownload24IconComponent,
      handler: () => this.downloadPrintedForm(form),
    };
    const attach = {
      title: this.nameOf('attach-to-comment'),
      icon: ArrowRightOutline24IconComponent,
      handler: () => this.attachToComment(form),
    };
    return this.canAttachToComment ? [download, attach] : [download];
  }

  /** Goes on after the agent has left the page. */
  private downloadPrintedForm(form: number): void {
    void this.asyncDownloadUseCase.execute(this.issueSequentialId, form);
  }

  private async attachToComment(form: number): Promise<void> {
    const file = await this.loaderProvider.during(() =>
      this.attachToCommentUseCase.execute(this.issueSequentialId, form),
    );
    if (file) this.openHistoryEvents(file);
  }

  private openHistoryEvents(fileInfo: GeneratedAttachment): void {
    const initialAttachments = JSON.stringify([{ fileInfo }]);
    void this.navController.navigateForward([
      '/issues',
      this.issueSequentialId,
      'history-events',
      { initialAttachments },
    ]);
  }

  private nameOf(action: string): string {
    return this.translate.instant(`pages.printed-forms.actions.${action}.button-name`) as string;
  }
}
