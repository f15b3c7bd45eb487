import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { ItemHeaderComponent } from '@app/components/issue-header/item-header.component';
import type { ActivitySource } from '@app/models/activity-source';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { PlaceIconComponent } from '@kit/icons/place-icon.component';
import { LibAddressComponent } from '@kit/presenters/lib-address.component';
import { TranslatePipe } from '@ngx-translate/core';
import { IssueCardViewModel } from '../issue-card.view-model';
import { IssueTitleComponent } from './issue-title.component';

/** The title, status and place of a ticket. */
@Component({
  selector: 'app-issue-card-header',
  imports: [
    IssueTitleComponent,
    ItemHeaderComponent,
    LibAddressComponent,
    PlaceIconComponent,
    RouterLink,
    TranslatePipe,
  ],
  template: `
    @if (issue(); as issue) {
      @if (issue.parent; as parent) {
        <a class="parent" [routerLink]="['/issues', parent.sequential_id]">
          {{ 'pages.issue-card.parent-title' | translate }}
          <b>{{ 'pages.issue-documents.number' | translate: { number: parent.sequential_id } }}</b>:
          {{ parent.title }}
        </a>
      }
      <app-item-header [issue]="issue" [activitySource]="activitySource()" />
      <app-issue-title [issue]="issue" />
      @if (canShowAddress() && issue.address) {
        <div class="address">
          <place-icon width="20" height="20" />
          <lib-address [coordinates]="issue.address_coordinates" [value]="issue.address" />
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: 6px;
      /* Aligned with the texts of the cards below, and with those of the ticket in a list. */
      padding: 4px calc(var(--page-edge) + var(--card-padding)) 12px;
      background: var(--surface);
    }
    .parent,
    app-item-header {
      user-select: text;
    }
    .parent {
      padding: 6px 0;
      font-size: var(--text-small-size);
      line-height: var(--text-small-line);
      color: var(--TEXT_ACCENT_ON_LIGHT);
      text-decoration: none;
      overflow-wrap: anywhere;
    }
    .address {
      display: flex;
      align-items: center;
      gap: 10px;
      margin-block: -6px -12px;
      color: var(--TEXT_ACCENT_ON_LIGHT);
    }
    .address > .kit-icon {
      flex: none;
    }
    lib-address {
      min-width: 0;
      margin: 0;
      padding-block: 12px;
      overflow: hidden;
      text-overflow: ellipsis;
      white-space: nowrap;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IssueCardHeaderComponent {
  private readonly permissionsService = inject(PermissionsService);

  readonly activitySource = input.required<ActivitySource>();

  protected readonly issue = toSignal(inject(IssueCardViewModel).issue$, { requireSync: true });
  protected readonly canShowAddress = computed(() =>
    this.permissionsService.hasPermission('show_address_on_issue_page', this.issue()),
  );
}
