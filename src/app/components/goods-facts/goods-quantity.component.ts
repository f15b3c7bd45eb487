import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LibFactComponent } from '@kit/presenters/lib-fact.component';

/** A quantity of goods with its unit. */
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
  /** Marks a quantity that is greater than the stock. */
  readonly isWrong = input(false, { transform: booleanAttribute });
}
