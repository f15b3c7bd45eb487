import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { DocumentHeaderComponent } from '@app/components/document-header/document-header.component';
import type { WritingOffDocument } from '@app/models/writing-off';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { TranslatePipe } from '@ngx-translate/core';
import { ServicesViewModel } from './services.view-model';

@Component({
  selector: 'app-writing-off-documents-list-item',
  imports: [DocumentHeaderComponent, LibSelectFieldComponent, TranslatePipe],
  host: { class: 'surface-card' },
  template: `
    <app-document-header [document]="document()" [issueSequentialId]="vm.issueSequentialId" />
    <lib-select-field
      valuePresent
      resetHidden
      [canChange]="false"
      [title]="'pages.services.documents-tab.item.warehouse' | translate"
    >
      <span value>{{ document().fromWarehouse?.name }}</span>
    </lib-select-field>
    <lib-select-field
      valuePresent
      resetHidden
      data-testid="items-count"
      [canChange]="false"
      [title]="'pages.services.documents-tab.item.items-count' | translate"
    >
      <span value>{{ document().itemsCount }}</span>
    </lib-select-field>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--card-padding);
      cursor: pointer;
    }
    /* Its text stands in line with the document's number. */
    lib-select-field {
      margin-inline: calc(-1 * var(--card-padding));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WritingOffDocumentsListItemComponent {
  protected readonly vm = inject(ServicesViewModel);

  readonly document = input.required<WritingOffDocument>();
}
