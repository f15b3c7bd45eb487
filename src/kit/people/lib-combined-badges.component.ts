import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Several counters that read as one badge. */
@Component({
  selector: 'lib-combined-badges',
  template: `<ng-content />`,
  styles: `
    :host {
      --combined-badges-background: var(--warning);
      display: inline-flex;
      border-radius: 100px;
      background: var(--combined-badges-background);
    }
    :host ::ng-deep lib-badge {
      --badge-background: var(--combined-badges-background);
      --badge-color: var(--TEXT_BASE_ON_DARK);
    }
    :host ::ng-deep lib-badge + lib-badge {
      margin-left: -6px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LibCombinedBadgesComponent {}
