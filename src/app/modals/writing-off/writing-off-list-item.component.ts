import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { CopyOutline24IconComponent } from '@kit/icons/copy-outline-24-icon.component';
import { DeleteOutline24IconComponent } from '@kit/icons/delete-outline-24-icon.component';
import { MoreVerticalIconComponent } from '@kit/icons/more-vertical-icon.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CreateWritingOffViewModel, type WritingOffRecord } from './create-writing-off.view-model';

@Component({
  selector: 'app-writing-off-list-item',
  imports: [
    LibIconButtonComponent,
    LibInputFieldComponent,
    LibSelectFieldComponent,
    MoreVerticalIconComponent,
    TranslatePipe,
  ],
  template: `
    @let item = record();
    <header>
      <h2>{{ position() }}. {{ item.name }}</h2>
      <lib-icon-button
        class="flat"
        data-testid="item-menu"
        [attr.aria-label]="('pages.services.services-tab.item.actions' | translate) + ': ' + item.name"
        (click)="openOptions($event)"
      >
        <more-vertical-icon width="24" height="24" />
      </lib-icon-button>
    </header>
    <lib-select-field
      resetHidden
      class="outline"
      data-testid="warehouse"
      [title]="'modals.create-writing-off.item.warehouse' | translate"
      [valuePresent]="!!item.warehouse"
      [error]="item.errors.warehouse"
      (click)="changeWarehouse()"
    >
      <div value>{{ item.warehouse?.name }}</div>
    </lib-select-field>
    <lib-input-field
      data-testid="quantity"
      mode="decimal-pad"
      [class.critical]="quantityIncorrect()"
      [title]="'modals.create-writing-off.item.quantity' | translate"
      [value]="item.quantity"
      [error]="item.errors.quantity"
      (valueChange)="vm.changeQuantity(item, $event)"
    />
  `,
  styleUrl: '../../components/entry-with-menu.css',
  styles: `
    header {
      padding-inline: var(--card-padding);
    }
    .critical {
      --TEXT_BASE_ON_LIGHT: var(--TEXT_CRITIC_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WritingOffListItemComponent {
  private readonly actionsPopoverController = inject(ActionsPopoverController);
  private readonly pickers = inject(PickersController);
  private readonly translate = inject(TranslateService);
  protected readonly vm = inject(CreateWritingOffViewModel);

  readonly record = input.required<WritingOffRecord>();
  /** Counted from 1. */
  readonly position = input.required<number>();

  /** Only a warning, since the server knows the stock better. */
  protected readonly quantityIncorrect = computed(() => {
    const { quantity, warehouseRemainders = 0 } = this.record();
    return Number(quantity) > warehouseRemainders;
  });

  protected async openOptions(event: Event): Promise<void> {
    await this.actionsPopoverController.open(event, [
      {
        icon: CopyOutline24IconComponent,
        title: this.text('button.divide'),
        handler: () => this.vm.duplicateMaterialAsset(this.record()),
      },
      {
        icon: DeleteOutline24IconComponent,
        title: this.text('button.delete'),
        type: 'critic',
        handler: () => this.vm.removeMaterialAsset(this.record()),
      },
    ]);
  }

  protected async changeWarehouse(): Promise<void> {
    const warehouse = await this.pickers.chooseWarehouse({
      selectedWarehouseId: this.record().warehouse?.id,
      modalTitle: this.text('modals.new-document.from-warehouse'),
    });
    // Loaded without the overlay, since the stock is only a hint. An agent who left a silent server would lose the
    // list.
    if (warehouse) await this.vm.changeWarehouse(this.record(), warehouse);
  }

  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
