import { Injectable } from '@angular/core';
import type { TimeEntry } from '@app/models/time-entry';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { PreloadApiSourceBase } from './preload.api-source.base';

@Injectable({ providedIn: 'root' })
export class PreloadTimeEntriesApiSource extends PreloadApiSourceBase {
  getIssueTimeEntries(ticket: number): Promise<HttpClientResult<TimeEntry[]>> {
    return this.preload(`issues/${ticket}/time_entries`);
  }
}
