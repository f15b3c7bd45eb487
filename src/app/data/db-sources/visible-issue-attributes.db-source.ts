import { inject, Injectable } from '@angular/core';
import { UserRelatedSettingsService, UserSettingKey } from '@app/core/settings/user-related-settings.service';
import type { VisibleIssueAttributes } from '@app/models/visible-issue-attributes';

/** What the current user's ticket rows show. */
@Injectable({ providedIn: 'root' })
export class VisibleIssueAttributesDbSource {
  private readonly settings = inject(UserRelatedSettingsService);

  getVisibleIssueAttributes(): VisibleIssueAttributes | undefined {
    return this.settings.getSetting(UserSettingKey.VISIBLE_ISSUE_ATTRIBUTES);
  }

  saveVisibleIssueAttributes(attributes: VisibleIssueAttributes): void {
    this.settings.changeSetting(UserSettingKey.VISIBLE_ISSUE_ATTRIBUTES, attributes);
  }
}
