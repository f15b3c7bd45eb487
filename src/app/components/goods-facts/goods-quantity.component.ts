import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';

/** How much there is of some goods, in their unit. */
@Component({
  selector: 'app-goods-quantity',
  imports: [LibFactComponent],
  template: `
    <lib-fact [label]="title()">
      <span [class.wrong]="isWrong()">{{ quantity() }} {{ unit() }}</span>
    </lib-fact>
  `,
  styles: `
    :host {
      display: block;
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
