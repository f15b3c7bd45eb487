import { inject, Injectable } from '@angular/core';
import type { StoredFilters } from '@app/data/models/issue-filters';
import {
  UserRelatedSettingsService,
  UserSettingKey,
} from '@app/services/settings/user-related-settings.service';

/** The filters that the current user has set on the main list. */
@Injectable({ providedIn: 'root' })
export class FiltersDbSource {
  private readonly settings = inject(UserRelatedSettingsService);

  getFilters(): StoredFilters | undefined {
    return this.settings.getSetting(UserSettingKey.ISSUE_FILTERS_KEY);
  }

  saveFilters(filters: StoredFilters): void {
    this.settings.changeSetting(UserSettingKey.ISSUE_FILTERS_KEY, filters);
  }
}
