import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Stands where a list would, and says why there is none. */
@Component({
  selector: 'app-empty-notice',
  template: `
    <img src="assets/icon/empty-bg-icon.png" alt="" width="120" height="120" />
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      align-items: center;
      gap: 14px;
      padding: 20vh 24px 24px;
      color: var(--TEXT_FAINT_ON_LIGHT);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EmptyNoticeComponent {}
