import { inject, Injectable } from '@angular/core';
import { type BodyOrNothing, RequestService } from '@app/core/http/request.service';
import type { Outcome } from '@kit/http/outcome';

export interface PrintedForm {
  id: number;
  sequentialId: number;
  name: string;
}

export interface GenerationAnswer {
  responseChannelAddress: string;
}

const GENERATION = {
  isAnswer: (body: unknown) => !!(body as GenerationAnswer | null)?.responseChannelAddress,
  // The caller tells the agent why there is no file.
  tellsRefusal: false,
};

/**
 * Documents that the server makes of a ticket. The answer names the channel on which the finished file is announced.
 */
@Injectable({ providedIn: 'root' })
export class PrintedFormsApiSource {
  private readonly requestService = inject(RequestService);

  getPrintedForms(ticket: number, page: number): Promise<BodyOrNothing<PrintedForm[]>> {
    return this.requestService.get(`issues/${ticket}/printed_forms`, { page });
  }

  startGeneration(ticket: number, form: number): Promise<Outcome<GenerationAnswer>> {
    return this.requestService.post(`issues/${ticket}/printed_forms/${form}/downloads`, {}, GENERATION);
  }

  startGenerationAsTempAttachment(ticket: number, form: number): Promise<Outcome<GenerationAnswer>> {
    return this.requestService.post(`issues/${ticket}/printed_forms/${form}/attachments`, {}, GENERATION);
  }
}
