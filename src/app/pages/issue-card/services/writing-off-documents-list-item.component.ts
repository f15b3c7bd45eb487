import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { DocumentHeaderComponent } from '@app/components/document-header/document-header.component';
import type { WritingOffDocument } from '@app/models/writing-off';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ServicesViewModel } from './services.view-model';

@Component({
  selector: 'app-writing-off-documents-list-item',
  imports: [DocumentHeaderComponent, LibFactComponent, TranslatePipe],
  host: { class: 'surface-card' },
  template: `
    <app-document-header [document]="document()" [issueSequentialId]="vm.issueSequentialId" />
    <div class="fact-pair">
      <lib-fact [label]="'pages.services.documents-tab.item.warehouse' | translate">{{
        document().fromWarehouse?.name
      }}</lib-fact>
      <lib-fact
        data-testid="items-count"
        [label]="'pages.services.documents-tab.item.items-count' | translate"
        >{{ document().itemsCount }}</lib-fact
      >
    </div>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--row-edge) var(--card-padding);
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WritingOffDocumentsListItemComponent {
  protected readonly vm = inject(ServicesViewModel);

  readonly document = input.required<WritingOffDocument>();
}
