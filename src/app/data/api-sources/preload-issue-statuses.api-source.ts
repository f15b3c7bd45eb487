import { Injectable } from '@angular/core';
import type { StatusTransitionForm } from '@app/models/status-transition-form';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { PreloadApiSourceBase } from './preload.api-source.base';

@Injectable({ providedIn: 'root' })
export class PreloadIssueStatusesApiSource extends PreloadApiSourceBase {
  getIssueStatuses(ticket: number): Promise<HttpClientResult<StatusTransitionForm[]>> {
    return this.preload(`issues/${ticket}/statuses/preloads`);
  }
}
