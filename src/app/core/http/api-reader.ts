import { inject, Injectable } from '@angular/core';
import { type RecordAnswer, recordIn } from '@app/core/records/record-answer';
import { HttpClientService } from '@kit/http/http-client.service';
import type { BodyOrNothing } from './request.service';

/** Reads through the newer REST client, but answers in the shape of the older one. */
@Injectable({ providedIn: 'root' })
export class ApiReader {
  private readonly httpClientService = inject(HttpClientService);

  async get<T>(path: string, ...params: [object?]): Promise<BodyOrNothing<T>> {
    return (await this.httpClientService.get<T>(path, ...params)).data || undefined;
  }

  /** For callers that must tell a missing record from a failed read. */
  async getRecord<T>(path: string): Promise<RecordAnswer<T>> {
    return recordIn(await this.httpClientService.get<T>(path));
  }
}
