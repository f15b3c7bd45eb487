import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountWithVatComponent } from './amount-with-vat.component';

@Component({
  selector: 'app-services-total-card',
  imports: [AmountWithVatComponent, TranslatePipe],
  host: { class: 'surface-card' },
  template: `
    <app-amount-with-vat [total]="total()" [totalNds]="totalNds()">
      {{ 'pages.services.services-tab.total' | translate }}
    </app-amount-with-vat>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--card-padding);
      font-size: var(--text-title-size);
      line-height: var(--text-title-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ServicesTotalCardComponent {
  readonly total = input.required<number>();
  readonly totalNds = input.required<number>();
}
