import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import type { IssueStatus } from '@app/models/issue-status';
import { LibActionItemComponent } from '@kit/rows/lib-action-item.component';
import { StatusBadgeComponent } from './status-badge.component';

/** The statuses that a ticket can take next. Closes with the chosen one. */
@Component({
  selector: 'app-statuses-popover',
  imports: [LibActionItemComponent, StatusBadgeComponent],
  template: `
    @for (status of statuses(); track status.id) {
      <lib-action-item (click)="chooseStatus(status)">
        <app-status-badge left [status]="status">{{ status.button_name }}</app-status-badge>
      </lib-action-item>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 6px 0;
    }
    lib-action-item {
      --content-padding: 4px 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StatusesPopoverComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly statuses = input.required<IssueStatus[]>();

  protected chooseStatus(status: IssueStatus): void {
    void this.host.closest('ion-popover')?.dismiss(status);
  }
}
