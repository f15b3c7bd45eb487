import { inject, Injectable } from '@angular/core';
import { DomainBuilderService } from '@app/core/configuration/domain-builder.service';
import type { Issue } from '@app/models/issue';
import { TranslateService } from '@ngx-translate/core';

@Injectable({ providedIn: 'root' })
export class ShareableMessageBuilder {
  private readonly translate = inject(TranslateService);
  private readonly domainBuilder = inject(DomainBuilderService);

  build({ sequential_id: issueId, title: issueTitle }: Pick<Issue, 'sequential_id' | 'title'>): string {
    const message = this.translate.instant('providers.issue-item.shareable-data-builder.message', {
      issueId,
      issueTitle,
    }) as string;
    return `${message}, ${this.domainBuilder.getSharedBaseUrl()}issues/${issueId}`;
  }
}
