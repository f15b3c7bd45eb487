import { inject, Injectable } from '@angular/core';
import { CheckListTemplatesApiSource } from '@app/data/api-sources/check-list-templates.api-source';
import type { CheckListTemplateNode } from '@app/models/check-list-template';
import type { Outcome } from '@kit/http/outcome';

const ROOT_ID = 'ROOT';

@Injectable({ providedIn: 'root' })
export class CheckListTemplatesRepository {
  private readonly apiSource = inject(CheckListTemplatesApiSource);

  /** Returns the top level or the content of a group; nothing when the server gave no answer. */
  async getCheckListTemplates(
    issueNumber: number,
    { search, parentId }: { search?: string; parentId?: string },
  ): Promise<CheckListTemplateNode[] | undefined> {
    const answer = await this.apiSource.getCheckListTemplates({
      issue_id: issueNumber,
      ...(search && { search }),
      ...(parentId && { parent_id: parentId }),
    });
    return answer ? (answer[parentId ?? ROOT_ID] ?? []) : undefined;
  }

  /** Adds the template's items to the ticket's check list. */
  createCheckListFromTemplate(issueNumber: number, templateId: number): Promise<Outcome> {
    return this.apiSource.createCheckListFromTemplate(issueNumber, { template_id: templateId });
  }
}
