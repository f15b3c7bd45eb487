import { inject, Injectable } from '@angular/core';
import type { ServerRecord } from '@app/models/reference';
import type { HttpClientResult } from '@kit/http/http-client-result';
import { HttpClientService } from '@kit/http/http-client.service';

/** How the choice of one relation of a new ticket narrows the others. */
@Injectable({ providedIn: 'root' })
export class RelationFieldsApiSource {
  private readonly httpClientService = inject(HttpClientService);

  getRelationFields<T = ServerRecord>(body: object): Promise<HttpClientResult<T>> {
    return this.httpClientService.patch('issues/create_forms/relation_fields', body);
  }
}
