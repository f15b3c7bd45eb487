import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { Agreement } from '@app/models/agreement';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';

/** The companies that a contract is made with, each in the colour of its category. */
@Component({
  selector: 'app-agreement-companies',
  imports: [DotIndicatorIconComponent],
  template: `
    @for (company of companies(); track company.sequentialId) {
      <button type="button" data-testid="company" (click)="open($event, company.sequentialId)">
        @if (company.category; as category) {
          <dot-indicator-icon width="8" height="8" [style.color]="category.color" />
        }
        <span>{{ company.name }}</span>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
    button {
      display: flex;
      align-items: baseline;
      gap: 8px;
      width: 100%;
      min-height: var(--tap-target);
      padding: 10px 0;
      background: none;
      color: var(--TEXT_ACCENT_ON_LIGHT);
      font: inherit;
      text-align: start;
      cursor: pointer;
    }
    button:active {
      background: var(--pressed);
    }
    dot-indicator-icon {
      flex: none;
    }
    span {
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementCompaniesComponent {
  readonly companies = input.required<NonNullable<Agreement['companies']>>();
  /** The number of the tapped company. */
  readonly opened = output<number>();

  /** What lies around a company must not open, too. */
  protected open(event: Event, sequentialId: number): void {
    event.stopPropagation();
    this.opened.emit(sequentialId);
  }
}
