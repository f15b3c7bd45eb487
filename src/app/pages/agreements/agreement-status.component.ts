import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LibBadgeComponent } from '@kit/people/lib-badge.component';
import { TranslatePipe } from '@ngx-translate/core';

@Component({
  selector: 'app-agreement-status',
  imports: [LibBadgeComponent, TranslatePipe],
  template: `
    <lib-badge [class.closed]="!isActive()">{{
      'pages.agreements.card.status-badge.' + (isActive() ? 'active' : 'closed') | translate
    }}</lib-badge>
  `,
  styles: `
    :host {
      display: flex;
    }
    .closed {
      --badge-background: var(--ink-faint);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AgreementStatusComponent {
  readonly isActive = input.required<boolean>();
}
