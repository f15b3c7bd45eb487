import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IssuesIconComponent } from '@kit/icons/issues-icon.component';

/** Stands in the middle of the screen where a list of tickets has nothing to show. */
@Component({
  selector: 'app-no-issues',
  imports: [IssuesIconComponent],
  host: { 'data-testid': 'empty' },
  template: `
    <issues-icon width="62" height="62" />
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 14px;
      padding: 25vh 24px 0;
      color: var(--TEXT_FAINT_ON_LIGHT);
      text-align: center;
    }
    issues-icon {
      filter: grayscale(1) opacity(0.5);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoIssuesComponent {}
