import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { RemainderItem } from '@app/models/warehouse';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';
import { TranslatePipe } from '@ngx-translate/core';

/** What kind of goods something is and by which number it is known, at the end of its card. */
@Component({
  selector: 'app-goods-facts',
  imports: [LibSelectFieldComponent, TranslatePipe],
  template: `
    @let text = 'pages.issue-documents.document-material-assets.';
    <hr />
    <div class="facts">
      <lib-select-field valuePresent resetHidden [canChange]="false" [title]="text + 'item-type' | translate">
        <span value>{{ text + 'item-types.' + goods().itemType | translate }}</span>
      </lib-select-field>
      @if (goods().vendorCode; as code) {
        <lib-select-field
          valuePresent
          resetHidden
          [canChange]="false"
          [title]="text + 'vendor-code' | translate"
        >
          <span value>{{ code }}</span>
        </lib-select-field>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }
    hr {
      height: 1px;
      margin: 4px 0 0;
      background: var(--line-faint);
    }
    /* The texts stand in line with the name above. */
    .facts {
      display: grid;
      grid-template-columns: var(--pair);
      margin: 0 calc(-1 * var(--card-padding));
    }
    lib-select-field {
      --select-field-white-space: normal;
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GoodsFactsComponent {
  readonly goods = input.required<Pick<RemainderItem, 'itemType' | 'vendorCode'>>();
}
