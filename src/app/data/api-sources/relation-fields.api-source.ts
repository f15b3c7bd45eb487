import { inject, Injectable } from '@angular/core';
import type { RelationFieldsAnswer } from '@app/models/client-relations';
import { HttpClientService } from '@kit/http/http-client.service';
import type { Outcome } from '@kit/http/outcome';

type Answer = Pick<RelationFieldsAnswer, 'selectedValues'> & Partial<RelationFieldsAnswer>;

/** Tells which clients, contracts and equipment still fit a new ticket after one of them was chosen. */
@Injectable({ providedIn: 'root' })
export class RelationFieldsApiSource {
  private readonly httpClientService = inject(HttpClientService);

  getRelationFields(body: object): Promise<Outcome<Answer>> {
    return this.httpClientService.patch('issues/create_forms/relation_fields', body, {
      context: { isChange: false },
      isAnswer: (answer) => !!(answer as Answer | null)?.selectedValues,
    });
  }
}
