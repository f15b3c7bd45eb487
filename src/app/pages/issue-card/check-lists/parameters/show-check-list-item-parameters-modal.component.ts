import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { RefresherComponent } from '@app/components/refresher/refresher.component';
import { NetworkService } from '@app/core/network/network.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { injectOwnModal } from '@app/core/ui/own-modal';
import { CheckListItemsRepository } from '@app/data/repositories/check-list-items.repository';
import type { CheckListItem, CheckListParameterFile } from '@app/models/check-list-item';
import { NumberRoundPipe } from '@app/pipes/number-round.pipe';
import { PhotoSliderModalService } from '@app/services/files/photo-slider-modal.service';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { LibFileWidgetComponent } from '@kit/attachments/lib-file-widget.component';
import { LibPageHeaderComponent } from '@kit/headers/lib-page-header.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibSimpleButtonComponent } from '@kit/rows/lib-simple-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { CheckListItemParameterNamePipe } from './check-list-item-parameter-name.pipe';

/** The saved values of a point. */
@Component({
  selector: 'show-check-list-item-parameters-modal',
  imports: [
    Asterisk8IconComponent,
    CheckListItemParameterNamePipe,
    IonContent,
    IonFooter,
    LibBadgeComponent,
    LibFileWidgetComponent,
    LibPageHeaderComponent,
    LibSimpleButtonComponent,
    NgTemplateOutlet,
    NumberRoundPipe,
    RefresherComponent,
    TranslatePipe,
  ],
  templateUrl: './show-check-list-item-parameters-modal.component.html',
  styleUrl: './show-check-list-item-parameters-modal.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShowCheckListItemParametersModalComponent implements OnInit {
  private readonly checkListItemsRepository = inject(CheckListItemsRepository);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly networkService = inject(NetworkService);
  private readonly ownModal = injectOwnModal();
  private readonly photoSlider = inject(PhotoSliderModalService);

  /** The number of the ticket. */
  readonly issueId = input.required<number>();
  readonly itemId = input.required<number>();

  protected readonly item = signal<CheckListItem | undefined>(undefined);
  protected readonly reload = () => this.loadItem();

  ngOnInit(): void {
    void this.loaderProvider.during(() => this.loadItem());
  }

  protected showFilePreview(files: readonly CheckListParameterFile[], id: number): void {
    void this.photoSlider.open(files, id);
  }

  protected dismiss(): void {
    this.ownModal.dismiss();
  }

  private async loadItem(): Promise<void> {
    if (!this.networkService.hasConnection(true)) return;
    const { value: item } = await this.checkListItemsRepository.getCheckListItem(
      this.issueId(),
      this.itemId(),
    );
    if (item) this.item.set(item);
    else this.dismiss();
  }
}
