import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { CheckListTemplateNode } from '@app/models/check-list-template';
import type { Outcome } from '@kit/http/outcome';

@Injectable({ providedIn: 'root' })
export class CheckListTemplatesApiSource {
  private readonly requestService = inject(RequestService);

  createCheckListFromTemplate(ticket: number, body: { template_id: number }): Promise<Outcome> {
    const options = { tellsRefusal: false, context: { makesNew: true } };
    return this.requestService.post(`issues/${ticket}/check_lists/templates`, body, options);
  }

  /** Returns the children of each group by the group's id; "ROOT" is the top level. */
  getCheckListTemplates(params: object): Promise<BodyOrNothing<Record<string, CheckListTemplateNode[]>>> {
    return this.requestService.get('collections/issues/check_lists/grouped_templates', params);
  }
}
