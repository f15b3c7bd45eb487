import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { InfoSheetComponent } from '@app/components/info-sheet/info-sheet.component';
import type { Agreement } from '@app/models/agreement';
import { NavController } from '@ionic/angular/nav-controller';
import { ClientsIconComponent } from '@kit/icons/clients-icon.component';
import { InfoCircleIconComponent } from '@kit/icons/info-circle-icon.component';
import { LibIssueCardBodySlideHeaderComponent } from '@kit/presenters/lib-issue-card-body-slide-header.component';
import { TapTargetDirective } from '@kit/rows/tap-target.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { AgreementCompaniesComponent } from '../agreement-companies.component';
import { AgreementStatusComponent } from '../agreement-status.component';
import { AgreementTermsComponent } from '../agreement-terms.component';
import { BILLING_STATUS_COLORS } from '../billing-status-colors';

/** If there are more companies, only their number is shown, and a tap lists them. */
const MOST_NAMED = 2;

/** A contract in the list. A tap opens the contract, or the company that was tapped. */
@Component({
  selector: 'app-agreements-list-item-card',
  imports: [
    AgreementCompaniesComponent,
    AgreementStatusComponent,
    AgreementTermsComponent,
    ClientsIconComponent,
    InfoCircleIconComponent,
    InfoSheetComponent,
    LibIssueCardBodySlideHeaderComponent,
    TranslatePipe,
  ],
  hostDirectives: [TapTargetDirective],
  // Not a button, since it holds links.
  host: { role: 'group', class: 'surface-card', '(click)': 'openAgreementCard()' },
  template: `
    <app-agreement-status [isActive]="agreement().active" />
    <lib-issue-card-body-slide-header
      isPrimary
      [title]="agreement().title"
      [style.--primary-title-color]="titleColor()"
    />
    @if (companies().length) {
      <div class="companies">
        <clients-icon width="20" height="20" />
        @if (hasSheet()) {
          <button type="button" data-testid="companies" (click)="openCompaniesListModal($event)">
            {{ 'pages.agreements.card.companies-count' | translate: { count: companies().length } }}
            <info-circle-icon width="16" height="16" />
          </button>
        } @else {
          <app-agreement-companies [companies]="companies()" />
        }
      </div>
    }
    <app-agreement-terms texts="pages.agreements.card" [agreement]="agreement()" />
    @if (hasSheet()) {
      <app-info-sheet
        [title]="'pages.agreements.card.companies-modal.title' | translate: { count: companies().length }"
        [(isOpen)]="isCompaniesListModalOpen"
      >
        <ng-template>
          <app-agreement-companies [companies]="companies()" (opened)="isCompaniesListModalOpen.set(false)" />
        </ng-template>
      </app-info-sheet>
    }
  `,
  styles: `
    /* The margin leaves room for the badge, which would otherwise cover the card above. */
    :host {
      display: block;
      margin-top: 10px;
      padding: var(--row-edge) var(--card-padding) 4px;
      cursor: pointer;
    }
    :host(:active) {
      background: var(--pressed);
    }
    /* The badge lies across the card's upper edge, and keeps its distance from the title with large letters too. */
    app-agreement-status {
      margin: calc(-10px - var(--row-edge)) 0 4px;
    }
    .companies {
      display: flex;
      gap: 8px;
    }
    clients-icon {
      flex: none;
      align-items: center;
      height: var(--tap-target);
      color: var(--ICON_FAINT_ON_LIGHT);
    }
    app-agreement-companies {
      flex: 1;
    }
    .companies > button {
      display: flex;
      flex: 1;
      align-items: center;
      gap: 8px;
      min-height: var(--tap-target);
      color: var(--TEXT_ACCENT_ON_LIGHT);
      text-align: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementsListItemCardComponent {
  private readonly navController = inject(NavController);

  readonly agreement = input.required<Agreement>();

  protected readonly companies = computed(() => this.agreement().companies ?? []);
  protected readonly hasSheet = computed(() => this.companies().length > MOST_NAMED);
  protected readonly isCompaniesListModalOpen = signal(false);
  protected readonly titleColor = computed(() => BILLING_STATUS_COLORS[this.agreement().billingStatus]);

  protected openAgreementCard(): void {
    void this.navController.navigateForward(['/agreements', this.agreement().sequentialId]);
  }

  protected openCompaniesListModal(event: Event): void {
    event.stopPropagation();
    this.isCompaniesListModalOpen.set(true);
  }
}
