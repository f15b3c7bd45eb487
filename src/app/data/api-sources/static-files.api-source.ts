import { inject, Injectable } from '@angular/core';
import { type HttpClientRequestOptions, HttpClientService } from '@kit/http/http-client.service';
import type { HttpClientResult } from '@kit/http/http-client-result';

@Injectable({ providedIn: 'root' })
export class StaticFilesApiSource {
  private readonly httpClientService = inject(HttpClientService);

  /** @param url a complete address, which gets none of the account's headers. */
  downloadFile(url: string, options: HttpClientRequestOptions = {}): Promise<HttpClientResult<Blob>> {
    return this.httpClientService.get(url, {}, { ...options, useRawInstance: true, responseType: 'blob' });
  }
}
