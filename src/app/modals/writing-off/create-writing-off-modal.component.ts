import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  input,
  type OnInit,
} from '@angular/core';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { EmptyNoticeComponent } from '@app/components/empty-notice/empty-notice.component';
import { FormFrameComponent } from '@app/components/form-frame/form-frame.component';
import { NetworkService } from '@app/core/network/network.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ToastsService } from '@app/core/ui/toasts.service';
import { DocumentFormsRepository } from '@app/data/repositories/document-forms.repository';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import { AddOutline24IconComponent } from '@kit/icons/add-outline-24-icon.component';
import { BoxEdit24IconComponent } from '@kit/icons/box-edit-24-icon.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CreateWritingOffViewModel } from './create-writing-off.view-model';
import { WritingOffListItemComponent } from './writing-off-list-item.component';

const GOODS = 'item';

/** Writes off goods for a ticket. Closes with `success`, or without a result when the agent went back. */
@Component({
  selector: 'app-create-writing-off-modal',
  imports: [
    AddOutline24IconComponent,
    EmptyNoticeComponent,
    FormFrameComponent,
    LibSimpleButtonComponent,
    TranslatePipe,
    WritingOffListItemComponent,
  ],
  providers: [CreateWritingOffViewModel],
  templateUrl: './create-writing-off-modal.component.html',
  styleUrl: './create-writing-off-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreateWritingOffModalComponent implements OnInit {
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly destroyRef = inject(DestroyRef);
  private readonly formsRepository = inject(DocumentFormsRepository);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly networkService = inject(NetworkService);
  private readonly pickers = inject(PickersController);
  private readonly toastsService = inject(ToastsService);
  private readonly translate = inject(TranslateService);
  protected readonly vm = inject(CreateWritingOffViewModel);

  protected readonly EMPTY_ICON = BoxEdit24IconComponent;

  readonly issueSequentialId = input.required<number>();

  ngOnInit(): void {
    this.vm.issueSequentialId = this.issueSequentialId();
  }

  protected async createItem(event: Event): Promise<void> {
    await this.actionsPopoverController.open(event, [
      {
        title: this.text('modals.create-writing-off.create-popover.from-services'),
        handler: () => this.createItemsFromIssueServices(),
      },
      {
        title: this.text('modals.create-writing-off.create-popover.from-material-asset'),
        handler: () => this.createItemFromNomenclatureItem(),
      },
    ]);
  }

  protected readonly send = async () => {
    if (!this.networkService.hasConnection(true)) return undefined;
    if (!this.vm.validateAllMaterialAssets()) return this.revealFirstError();
    if (!this.vm.records().length) return this.tell('empty-submit-error');
    // Refused goods stay in the list, for the agent to correct them.
    const outcome = await this.vm.submit();
    return outcome.kind === 'done' ? { success: true } : undefined;
  };

  /** The wrong entry may be outside the screen. */
  private revealFirstError(): void {
    const reveal = () => this.host.querySelector('lib-field-error')?.scrollIntoView({ block: 'center' });
    afterNextRender(reveal, { injector: this.injector });
  }

  private async tell(text: string): Promise<void> {
    await this.toastsService.showErrorToast({
      message: this.text(`modals.create-writing-off.${text}`),
      additionalClass: 'toast-with-bottom-gap',
    });
  }

  private async createItemsFromIssueServices(): Promise<void> {
    const hasGoods = await this.loaderProvider.during(() => this.vm.createMaterialAssetsFromIssueServices());
    if (!hasGoods && !this.destroyRef.destroyed) await this.tell('no-goods');
  }

  private async createItemFromNomenclatureItem(): Promise<void> {
    const item = await this.pickers.chooseFromTree({
      loadCollection: (params) => this.formsRepository.getGoods(params),
      isItemSelectable: ({ type }) => type === GOODS,
    });
    if (!item?.value) return;
    this.vm.createMaterialAsset({
      name: item.title,
      nomenclatureItemId: Number(item.value),
      quantity: '1',
    });
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
