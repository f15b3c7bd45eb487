import { inject, Injectable } from '@angular/core';
import { UserRelatedSettingsService, UserSettingKey } from '@app/core/settings/user-related-settings.service';
import type { CurrentUser } from '@app/models/current-user';
import type { StoredFilters } from '@app/models/issue-filters';

/** The filters that the current user has set on the main list. */
@Injectable({ providedIn: 'root' })
export class FiltersDbSource {
  private readonly settings = inject(UserRelatedSettingsService);

  getFilters(user?: CurrentUser): StoredFilters | undefined {
    return this.settings.getSetting(UserSettingKey.ISSUE_FILTERS_KEY, user);
  }

  saveFilters(filters: StoredFilters): void {
    this.settings.changeSetting(UserSettingKey.ISSUE_FILTERS_KEY, filters);
  }
}
