import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { GoodsFactsComponent } from '@app/components/goods-facts/goods-facts.component';
import { GoodsQuantityComponent } from '@app/components/goods-facts/goods-quantity.component';
import type { DocumentType, MaterialAssetsDocumentItem } from '@app/models/material-assets-document';
import { MoreVerticalIconComponent } from '@kit/icons/more-vertical-icon.component';
import { LibIssueCardBodySlideHeaderComponent } from '@kit/presenters/lib-issue-card-body-slide-header.component';
import { LibIconButtonComponent } from '@kit/rows/lib-icon-button.component';
import { TranslatePipe } from '@ngx-translate/core';
import { balancesOf, exceedsStock } from './document-stock';

/** Goods of a document. Until the document is recorded, the stock of its warehouses is shown too. */
@Component({
  selector: 'app-item-card',
  imports: [
    GoodsFactsComponent,
    GoodsQuantityComponent,
    LibIconButtonComponent,
    LibIssueCardBodySlideHeaderComponent,
    MoreVerticalIconComponent,
    TranslatePipe,
  ],
  host: { class: 'surface-card' },
  template: `
    @let text = 'pages.issue-documents.document-material-assets.';
    <div class="header">
      <lib-issue-card-body-slide-header isPrimary [title]="item().name" />
      @if (canEdit()) {
        <lib-icon-button
          class="flat"
          data-testid="actions"
          [attr.aria-label]="('defaults.actions' | translate) + ': ' + item().name"
          (click)="actions.emit($event)"
        >
          <more-vertical-icon width="24" height="24" />
        </lib-icon-button>
      }
    </div>
    <div class="fact-pair">
      <app-goods-quantity
        data-testid="quantity"
        [class.alone]="balances().length > 1"
        [title]="text + 'quantity' | translate"
        [quantity]="item().quantity"
        [unit]="item().unit"
        [isWrong]="isTooMuch()"
      />
      @for (balance of balances(); track balance.text) {
        <app-goods-quantity
          [attr.data-testid]="balance.text"
          [title]="text + balance.text | translate"
          [quantity]="balance.balance"
          [unit]="item().unit"
        />
      }
    </div>
    <hr />
    <app-goods-facts [goods]="item()" />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--row-edge) var(--card-padding);
    }
    .header {
      display: flex;
      align-items: flex-start;
      justify-content: space-between;
      gap: 8px;
    }
    .header lib-icon-button {
      flex: none;
      margin: -10px -10px -10px 0;
    }
    .alone {
      grid-column: 1 / -1;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentItemCardComponent {
  readonly item = input.required<MaterialAssetsDocumentItem>();
  /** Undefined until the document is loaded, if the page was opened by its address. */
  readonly docType = input<DocumentType>();
  readonly isAccounted = input(false);
  readonly canEdit = input(false);

  readonly actions = output<Event>();

  protected readonly balances = computed(() => {
    const [docType, item] = [this.docType(), this.item()];
    const areKnown = item.fromWarehouseRemainders !== undefined || item.toWarehouseRemainders !== undefined;
    return docType && areKnown && !this.isAccounted() ? balancesOf(docType, item) : [];
  });
  /** In a recorded document the goods have already left the stock. */
  protected readonly isTooMuch = computed(() => {
    const docType = this.docType();
    return !!docType && !this.isAccounted() && exceedsStock(docType, this.item().quantity, this.item());
  });
}
