import { Injectable } from '@angular/core';
import type { IssueService } from '@app/models/issue-service';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { PreloadApiSourceBase } from './preload.api-source.base';

@Injectable({ providedIn: 'root' })
export class PreloadIssueServicesApiSource extends PreloadApiSourceBase {
  getIssueServices(ticket: number): Promise<HttpClientResult<IssueService[]>> {
    return this.preload(`issues/${ticket}/services`);
  }
}
