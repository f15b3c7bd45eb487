import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { LinkToDirective } from '@app/directives/link-to.directive';
import { type MaterialAssetsDocument, WAREHOUSE_SIDES } from '@app/models/material-assets-document';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The warehouses of a document, with links to their cards. */
@Component({
  selector: 'app-document-moves-fields',
  imports: [LibFactComponent, TranslatePipe, LinkToDirective],
  template: `
    @for (move of moves(); track move.side) {
      <lib-fact
        [attr.data-testid]="move.side + '-warehouse'"
        [label]="'pages.issue-documents.' + move.side + '-warehouse' | translate"
      >
        @if (move.warehouse; as warehouse) {
          <a class="wide-link" [linkTo]="['/warehouses', warehouse.sequentialId]">{{ warehouse.name }}</a>
        }
      </lib-fact>
    }
  `,
  styleUrl: './document-fields.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentMovesFieldsComponent {
  readonly document = input.required<MaterialAssetsDocument>();

  protected readonly moves = computed(() =>
    WAREHOUSE_SIDES[this.document().docType].map((side) => ({
      side,
      warehouse: this.document()[`${side}Warehouse`],
    })),
  );
}
