import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Several counters that look like one badge. */
@Component({
  selector: 'lib-combined-badges',
  template: `<ng-content />`,
  styles: `
    :host {
      --combined-badges-background: var(--warning);
      display: inline-flex;
      padding: 0 4px;
      border-radius: 100px;
      background: var(--combined-badges-background);
    }
    :host ::ng-deep lib-badge {
      --badge-background: var(--combined-badges-background);
      --badge-color: var(--TEXT_BASE_ON_DARK);
      --badge-padding: 1px 3px;
      --min-width: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibCombinedBadgesComponent {}
