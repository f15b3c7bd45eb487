import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, type Type } from '@angular/core';
import type { BaseIconComponent } from '@kit/icons/base-icon.component';
import { IssuesIconComponent } from '@kit/icons/issues-icon.component';

/** Stands in the middle of the screen where a list of tickets has nothing to show. */
@Component({
  selector: 'app-no-issues',
  imports: [NgComponentOutlet],
  host: { 'data-testid': 'empty' },
  template: `
    <span class="icon"
      ><ng-container [ngComponentOutlet]="icon()" [ngComponentOutletInputs]="ICON_INPUTS"
    /></span>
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
    .icon {
      filter: grayscale(1) opacity(0.5);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoIssuesComponent {
  readonly icon = input<Type<BaseIconComponent>>(IssuesIconComponent);

  protected readonly ICON_INPUTS = { width: 62, height: 62 };
}
