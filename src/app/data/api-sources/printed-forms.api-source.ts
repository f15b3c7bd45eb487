import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';

export interface PrintedForm {
  id: number;
  sequentialId: number;
  name: string;
}

export interface GenerationAnswer {
  responseChannelAddress?: string;
  /** Why the server won't make the file. Whoever asked for it tells the agent. */
  errors?: unknown;
}

const OWN_WORDS = { tellsRefusal: false };

/** Documents that the server makes of a ticket. The finished file is announced on the answered channel. */
@Injectable({ providedIn: 'root' })
export class PrintedFormsApiSource {
  private readonly requestService = inject(RequestService);

  getPrintedForms(ticket: number, page: number): Promise<BodyOrNothing<PrintedForm[]>> {
    return this.requestService.get(`issues/${ticket}/printed_forms`, { page });
  }

  startGeneration(ticket: number, form: number): Promise<BodyOrNothing<GenerationAnswer>> {
    return this.requestService.post(`issues/${ticket}/printed_forms/${form}/downloads`, {}, OWN_WORDS);
  }

  startGenerationAsTempAttachment(ticket: number, form: number): Promise<BodyOrNothing<GenerationAnswer>> {
    return this.requestService.post(`issues/${ticket}/printed_forms/${form}/attachments`, {}, OWN_WORDS);
  }
}
