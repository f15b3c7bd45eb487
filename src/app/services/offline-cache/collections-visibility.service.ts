import { inject, Injectable } from '@angular/core';
import { isDirectoryFieldType } from '@app/core/shared/is-directory-field-type';
import type { Issue } from '@app/models/issue';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { PreloadCollection } from './issue-cache-entry';

/** Which parts of a ticket this agent can see. */
@Injectable({ providedIn: 'root' })
export class CollectionsVisibilityService {
  private readonly permissionsService = inject(PermissionsService);
  private readonly visibilityService = inject(VisibilityService);

  /** Of a ticket that the phone doesn't have only the ticket itself is known to be needed. */
  isNeedToPreload(issue: Issue | undefined, collection: PreloadCollection): boolean {
    if (!issue) return collection === PreloadCollection.ISSUE;
    const isAllowed = (action: string) => this.permissionsService.hasPermission(action, issue);
    switch (collection) {
      case PreloadCollection.SERVICES:
        return this.visibilityService.isVisible('services_active') && isAllowed('show_services');
      case PreloadCollection.CHECKLISTS:
        return (
          issue.has_check_list_items &&
          this.visibilityService.isVisible('checklist_active') &&
          isAllowed('show_check_list')
        );
      case PreloadCollection.NESTED_ISSUES:
        return isAllowed('show_inner_issues');
      case PreloadCollection.TIME_ENTRIES:
        return isAllowed('show_time_entries');
      case PreloadCollection.STATUSES:
        return isAllowed('update_status');
      case PreloadCollection.DIRECTORIES:
        return issue.parameters.some(({ field_type }) => isDirectoryFieldType(field_type));
      default:
        return true;
    }
  }
}
