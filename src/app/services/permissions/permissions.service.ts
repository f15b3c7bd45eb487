import { inject, Injectable, signal } from '@angular/core';
import { RequestService } from '@app/core/http/request.service';
import { askAgain } from '@app/core/network/ask-again';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { readStoredRecord } from '@app/core/settings/stored-json';
import type { Issue } from '@app/models/issue';
import {
  type EmployeePermissions,
  type EmployeeRestrictions,
  PermissionSection,
} from '@app/models/permissions';
import type { Subscription } from 'rxjs';
import { isRelated } from './issue-relations';
import { RestrictionsService } from './restrictions.service';

const AUTORELOAD_INTERVAL = 300_000;
const STORAGE_KEY = 'employeePermissions';

/** The rights that the signed-in agent's roles give. They are stored, so they are known without a network too. */
@Injectable({ providedIn: 'root' })
export class PermissionsService {
  private readonly networkService = inject(NetworkService);
  private readonly requestService = inject(RequestService);
  private readonly currentUserProvider = inject(CurrentUserProvider);
  private readonly restrictionsService = inject(RestrictionsService);

  private readonly permissions = signal(readStoredRecord<EmployeePermissions>(STORAGE_KEY) ?? {});
  private autoReload?: ReturnType<typeof setInterval>;
  private asking?: Subscription;

  async load(): Promise<void> {
    this.unsubscribe();
    // Started before the first answer, so that it can be stopped meanwhile.
    this.autoReload = setInterval(() => void this.reload(), AUTORELOAD_INTERVAL);
    this.asking = askAgain(this.networkService, () => this.find()).subscribe();
    await this.reload();
  }

  async reload(): Promise<void> {
    if (!this.networkService.hasConnection()) return;

    // The roles are loaded first, so that new ones count together with their rights.
    await this.currentUserProvider.reload();
    const answer = await this.requestService.get<{
      permissions?: EmployeePermissions;
      restrictions?: EmployeeRestrictions;
    }>('multiple_roles/permissions');
    if (!answer) return;

    if (answer.permissions) {
      this.permissions.set(answer.permissions);
      localStorage.setItem(STORAGE_KEY, JSON.stringify(answer.permissions));
    }
    this.restrictionsService.reload(answer.restrictions);
  }

  unsubscribe(): void {
    clearInterval(this.autoReload);
    this.asking?.unsubscribe();
  }

  /**
   * False before the first answer, when nothing seems to be allowed, and when the stored rights are another agent's.
   */
  get areKnown(): boolean {
    return !!this.currentUserProvider.user?.role_ids?.some((role) => this.permissions()[role]);
  }

  /** Whether a ticket may be listed and opened. True while the rights are unknown, since the server decides anyway. */
  maySee(issue: Partial<Issue>): boolean {
    return !this.areKnown || this.hasPermission('show', issue);
  }

  /** Without a ticket it tells whether any role allows the action. */
  hasPermission(action: string, issue: Partial<Issue> | null = null): boolean {
    const roles = this.currentUserProvider.user?.role_ids ?? [];
    return roles.some((role) => this.isGranted(role, action, issue));
  }

  private async find(): Promise<boolean> {
    if (!this.areKnown) await this.reload();
    return this.areKnown;
  }

  private isGranted(role: number, action: string, issue: Partial<Issue> | null): boolean {
    const entry = this.permissions()[role]?.[PermissionSection.ISSUES]?.[action];
    if (!entry?.active) return false;
    if (!issue) return true;

    const { user } = this.currentUserProvider;
    const relations = entry.additional_roles ?? [];
    const isConcerned = !relations.length || relations.some((relation) => isRelated(relation, user!, issue));
    return isConcerned && !this.restrictionsService.isRestricted(role, action, issue);
  }
}
