import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LibSelectFieldComponent } from '@kit/fields/lib-select-field.component';

/** How much there is of some goods, in their unit. */
@Component({
  selector: 'app-goods-quantity',
  imports: [LibSelectFieldComponent],
  template: `
    <lib-select-field valuePresent resetHidden [canChange]="false" [title]="title()">
      <span value [class.wrong]="isWrong()">{{ quantity() }} {{ unit() }}</span>
    </lib-select-field>
  `,
  styles: `
    /* The text stands in line with the name above. */
    :host {
      display: block;
      margin: 0 calc(-1 * var(--card-padding));
    }
    .wrong {
      color: var(--TEXT_CRITIC_ON_LIGHT);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GoodsQuantityComponent {
  readonly title = input.required<string>();
  readonly quantity = input<number | null>();
  readonly unit = input<string | null>();
  /** More than there is. */
  readonly isWrong = input(false, { transform: booleanAttribute });
}
