import { computed, inject, Injectable } from '@angular/core';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';

/** Which fields of a new ticket exist in the account, and which the agent may fill in. */
@Injectable()
export class IssueCreateFormPoliciesHelper {
  private readonly permissionsService = inject(PermissionsService);
  private readonly visibilityService = inject(VisibilityService);

  readonly canChangeIssueDeadline = this.permissionsService.hasPermission('set_deadline_at_on_creation_form');
  readonly canUpdateAssignee = this.permissionsService.hasPermission('set_assignee_on_issue_form');

  readonly isClientVisible = this.visibilityService.visibilityOf('clients_active');
  readonly isAgreementVisible = this.visibilityService.visibilityOf('agreements_active');
  readonly isMaintenanceEntityVisible = this.visibilityService.visibilityOf('maintenance_entities_active');
  readonly isEquipmentsVisible = this.visibilityService.visibilityOf('equipments_active');

  readonly isMainAttributesSlideVisible = computed(
    () =>
      this.isClientVisible() ||
      this.isAgreementVisible() ||
      this.isMaintenanceEntityVisible() ||
      this.isEquipmentsVisible(),
  );
}
