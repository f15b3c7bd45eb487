import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LocaleNumberFormatPipe } from '@app/pipes/locale-number-format.pipe';
import { TranslatePipe } from '@ngx-translate/core';

/** A total with the VAT that it includes. */
@Component({
  selector: 'app-amount-with-vat',
  imports: [LocaleNumberFormatPipe, TranslatePipe],
  template: `
    <div class="total" data-testid="total">
      <ng-content /><span>{{ total() | localeNumberFormat: 2 : 2 }}</span>
    </div>
    <div class="vat" data-testid="vat">
      @if (totalNds(); as vat) {
        {{ 'pages.services.services-tab.include-nds' | translate }} {{ vat | localeNumberFormat: 2 : 2 }}
      } @else {
        {{ 'pages.services.services-tab.exclude-nds' | translate }}
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      text-align: end;
      user-select: text;
    }
    .total {
      display: flex;
      flex-wrap: wrap;
      justify-content: flex-end;
      gap: 0 12px;
      font-weight: 600;
      font-variant-numeric: tabular-nums;
    }
    .total span {
      margin-inline-start: auto;
    }
    .vat {
      color: var(--TEXT_FAINT_ON_LIGHT);
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmountWithVatComponent {
  readonly total = input.required<number>();
  readonly totalNds = input<number | null>();
}
