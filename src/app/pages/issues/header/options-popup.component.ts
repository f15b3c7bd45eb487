import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, input, type TemplateRef } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ModalPages } from '@app/core/ui/modal-pages';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import { FilterFunnel24IconComponent } from '@kit/icons/filter-funnel-24-icon.component';
import { ListBulletSquareOutlineIconComponent } from '@kit/icons/list-bullet-square-outline-icon.component';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { LibActionItemComponent } from '@kit/rows/lib-action-item.component';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { EditFiltersUseCase } from './edit-filters.use-case';

/** The options of the main list, which open below its header. */
@Component({
  selector: 'app-options-popup',
  imports: [
    FilterFunnel24IconComponent,
    LibActionItemComponent,
    LibBadgeComponent,
    ListBulletSquareOutlineIconComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  template: `
    <ng-container [ngTemplateOutlet]="headerContent()" />
    <lib-action-item data-testid="filters" (click)="openFilters()">
      <filter-funnel-24-icon left width="24" height="24" />
      <span left>{{ 'pages.issues.header.filters' | translate }}</span>
      @if (selectedFiltersCount(); as count) {
        <lib-badge class="count-badge">{{ count }}</lib-badge>
      }
    </lib-action-item>
    <lib-action-item data-testid="shown-fields" (click)="openVisibleAttributes()">
      <list-bullet-square-outline-icon left width="24" height="24" />
      <span left>{{ 'pages.issues.header.shown-fields' | translate }}</span>
    </lib-action-item>
  `,
  styles: `
    :host {
      display: block;
      padding-bottom: 8px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptionsPopupComponent {
  private readonly editFilters = inject(EditFiltersUseCase);
  private readonly filtersRepository = inject(FiltersRepository);
  private readonly modalPages = inject(ModalPages);

  readonly headerContent = input.required<TemplateRef<void>>();
  readonly closeOptions = input.required<() => unknown>();

  protected readonly selectedFiltersCount = toSignal(
    this.filtersRepository.filters$.pipe(map(() => this.filtersRepository.selectedCount())),
  );

  protected async openFilters(): Promise<void> {
    if (await this.editFilters.execute()) this.closeOptions()();
  }

  protected async openVisibleAttributes(): Promise<void> {
    const { VisibleIssueAttributesModal } =
      await import('@app/modals/visible-issue-attributes/visible-issue-attributes-modal.component');
    await this.modalPages.open(VisibleIssueAttributesModal, {}, { returnsAtOnce: true });
    this.closeOptions()();
  }
}
