import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { RemainderItem } from '@app/models/warehouse';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';
import { TranslatePipe } from '@ngx-translate/core';

/** The kind and number of some goods, at the end of their card. Other short facts can stand before. */
@Component({
  selector: 'app-goods-facts',
  imports: [LibFactComponent, TranslatePipe],
  template: `
    @let text = 'pages.issue-documents.document-material-assets.';
    <div class="fact-pair">
      <ng-content />
      <lib-fact [label]="text + 'item-type' | translate">{{
        text + 'item-types.' + goods().itemType | translate
      }}</lib-fact>
      @if (goods().vendorCode; as code) {
        <lib-fact [label]="text + 'vendor-code' | translate">{{ code }}</lib-fact>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GoodsFactsComponent {
  readonly goods = input.required<Pick<RemainderItem, 'itemType' | 'vendorCode'>>();
}
