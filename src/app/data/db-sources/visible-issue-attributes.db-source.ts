import { inject, Injectable } from '@angular/core';
import type { VisibleIssueAttributes } from '@app/data/models/visible-issue-attributes';
import {
  UserRelatedSettingsService,
  UserSettingKey,
} from '@app/services/settings/user-related-settings.service';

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
