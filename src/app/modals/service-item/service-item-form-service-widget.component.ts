import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, output } from '@angular/core';
import type { LoadTreeLevel } from '@app/modals/tree-select/tree-level';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ServicesRepository } from '@app/data/repositories/services.repository';
import { PickersController } from '@app/modals/pickers/pickers.controller';
import type { Issue } from '@app/models/issue';
import type { CatalogueService } from '@app/models/issue-service';
import type { TreeCollectionItem } from '@app/models/tree-page';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { Asterisk8IconComponent } from '@kit/icons/asterisk-8-icon.component';
import { TranslatePipe } from '@ngx-translate/core';

const SERVICE = 'service';

/** Chooses the service or goods of the line from the price list. */
@Component({
  selector: 'app-service-item-form-service-widget',
  imports: [LibSelectFieldComponent, TranslatePipe],
  template: `
    <lib-select-field
      class="outline"
      data-testid="service"
      [title]="'modals.service-item.name' | translate"
      [titleIcons]="REQUIRED"
      [valuePresent]="!!service()"
      [resetHidden]="!service()"
      [error]="error()"
      (resetValue)="serviceChange.emit(undefined)"
      (click)="changeService()"
    >
      <div value>{{ service()?.name }}</div>
    </lib-select-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServiceItemFormServiceWidgetComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly loaderProvider = inject(LoaderProvider);
  private readonly pickers = inject(PickersController);
  private readonly servicesRepository = inject(ServicesRepository);

  readonly issue = input.required<Issue>();
  readonly service = input<CatalogueService>();
  readonly error = input<string>();
  readonly serviceChange = output<CatalogueService | undefined>();

  protected readonly REQUIRED = [Asterisk8IconComponent];

  protected async changeService(): Promise<void> {
    const service = this.service();
    const item = await this.pickers.chooseFromTree({
      selected: service && { value: String(service.id), type: SERVICE },
      loadCollection: this.loadServicesCollection,
      isItemSelectable: ({ type }) => type === SERVICE,
      uniqKeyBuilder: ({ value, type, owner_id }) => [value, type, owner_id].join('/'),
    });
    if (!item || Number(item.value) === service?.id) return;
    if (item.value) await this.choose(item);
    else this.serviceChange.emit(undefined);
  }

  private readonly loadServicesCollection: LoadTreeLevel = (params) => {
    const { sequential_id, work_type_id, company_id } = this.issue();
    const filter = { issue_work_type_id: work_type_id, company_id };
    return this.servicesRepository.getPriceList(sequential_id, { ...filter, ...params });
  };

  /** The chosen service is loaded for its price. Without it the choice is dropped. */
  private async choose({ value, title }: TreeCollectionItem): Promise<void> {
    const id = Number(value);
    const details = await this.loaderProvider.during(() => this.servicesRepository.getCatalogueService(id));
    if (!details || this.destroyRef.destroyed) return;
    const { nds, price, unit } = details;
    this.serviceChange.emit({ id, name: title, nds, price, unit });
  }
}
