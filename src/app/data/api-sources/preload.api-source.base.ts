import { inject } from '@angular/core';
import { type HttpClientRequestOptions, HttpClientService } from '@kit/http/http-client.service';
import type { HttpClientResult } from '@kit/http/http-client-result';

/**
 * Requests that fill the phone's copy in the background. A failure is neither repeated nor shown to the agent: the
 * caller looks at the result.
 */
export abstract class PreloadApiSourceBase {
  private readonly httpClientService = inject(HttpClientService);

  protected readonly DEFAULT_REQUEST_OPTIONS: HttpClientRequestOptions = {
    withRetry: false,
    errorHandleCodes: 'none',
    timeout: 30_000,
  };
  protected readonly OFFLINE_PRELOAD_PARAMETER = { request_purpose: 'offline_preload' };

  protected preload<T>(path: string, params: object = {}): Promise<HttpClientResult<T>> {
    return this.httpClientService.get(
      path,
      { ...params, ...this.OFFLINE_PRELOAD_PARAMETER },
      this.DEFAULT_REQUEST_OPTIONS,
    );
  }
}
