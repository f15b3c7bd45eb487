import { Injectable } from '@angular/core';
import type { Issue } from '@app/models/issue';
import type { PagedCollection } from '@app/models/paged';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { PreloadApiSourceBase } from './preload.api-source.base';

@Injectable({ providedIn: 'root' })
export class PreloadIssuesApiSource extends PreloadApiSourceBase {
  getIssue(ticket: number): Promise<HttpClientResult<Issue>> {
    return this.preload(`issues/${ticket}`);
  }

  getNestedIssues(ticket: number, params: object): Promise<HttpClientResult<PagedCollection<Issue>>> {
    return this.preload(`issues/${ticket}/nested_issues`, params);
  }
}
