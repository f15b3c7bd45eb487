import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { GoodsFactsComponent } from '@app/components/goods-facts/goods-facts.component';
import { GoodsQuantityComponent } from '@app/components/goods-facts/goods-quantity.component';
import type { RemainderItem } from '@app/models/warehouse';
import { LibIssueCardBodySlideHeaderComponent } from '@kit/presenters/lib-issue-card-body-slide-header.component';
import { TranslatePipe } from '@ngx-translate/core';

/** Goods of a warehouse. The quantity may be below zero. */
@Component({
  selector: 'app-warehouse-remainder-item-card',
  imports: [GoodsFactsComponent, GoodsQuantityComponent, LibIssueCardBodySlideHeaderComponent, TranslatePipe],
  host: { class: 'surface-card' },
  template: `
    <lib-issue-card-body-slide-header isPrimary [title]="item().name" />
    <app-goods-facts [goods]="item()">
      <app-goods-quantity
        [title]="'pages.issue-documents.document-material-assets.remain' | translate"
        [quantity]="item().quantity"
        [unit]="item().unit"
        [isWrong]="item().quantity < 0"
      />
    </app-goods-facts>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--row-edge) var(--card-padding);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WarehouseRemainderItemCardComponent {
  readonly item = input.required<RemainderItem>();
}
