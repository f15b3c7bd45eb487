import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import type { Agreement } from '@app/models/agreement';
import { PageLinks } from '@app/services/permissions/page-links.service';
import { NavController } from '@ionic/angular/nav-controller';
import { DotIndicatorIconComponent } from '@kit/icons/dot-indicator-icon.component';

/** The companies of a contract, each in the colour of its category. A tap opens the company's card. */
@Component({
  selector: 'app-agreement-companies',
  imports: [DotIndicatorIconComponent],
  template: `
    @for (company of companies(); track company.sequentialId) {
      <button
        type="button"
        data-testid="company"
        [disabled]="!pageLinks.to(['/companies', company.sequentialId])"
        (click)="openCompanyPage($event, company.sequentialId)"
      >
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
      color: var(--TEXT_ACCENT_ON_LIGHT);
      text-align: start;
    }
    button:disabled {
      color: inherit;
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
  private readonly navController = inject(NavController);
  protected readonly pageLinks = inject(PageLinks);

  readonly companies = input.required<NonNullable<Agreement['companies']>>();
  readonly opened = output();

  /** Stopped, since the element around the company reacts to taps too. */
  protected openCompanyPage(event: Event, sequentialId: number): void {
    event.stopPropagation();
    this.opened.emit();
    // Waits until a sheet around it has begun to close: together with its page it would stay open.
    setTimeout(() => void this.navController.navigateForward(['/companies', sequentialId]));
  }
}
