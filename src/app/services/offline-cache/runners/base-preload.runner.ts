import { inject } from '@angular/core';
import type { HttpClientFailure, HttpClientResult } from '@kit/http/http-client-result';
import { TranslateService } from '@ngx-translate/core';
import type { CollectionPayload } from '../issue-cache-entry';
import type { PreloadRequest } from '../preload-request';
import { type PreloadResult, PreloadResultCode } from '../preload-result';
import { PreloadRun } from './preload-run';

/** Downloads one part of a ticket and stores it where the screens read it without a network. */
export abstract class BasePreloadRunner {
  protected readonly DELAY_BETWEEN_PAGE_MS = 500;
  private readonly translate = inject(TranslateService);

  /** Told to the agent when the download fails. */
  protected abstract readonly errorText: string | undefined;

  /** Rejects when the answer has an unexpected form or can't be stored, and when the session ends. */
  runRequest(request: PreloadRequest, ended: AbortSignal): Promise<PreloadResult> {
    return this.load(new PreloadRun(request, ended));
  }

  get errorMessage(): string | undefined {
    return this.errorText && (this.translate.instant(this.errorText) as string);
  }

  protected abstract load(run: PreloadRun): Promise<PreloadResult>;

  protected handleResponse(result: HttpClientResult): PreloadResult {
    return result.success ? this.success() : this.failure(result);
  }

  protected success(collectionPayload?: CollectionPayload): PreloadResult {
    return { code: PreloadResultCode.SUCCESS, collectionPayload };
  }

  protected failure({ status, data: body }: HttpClientFailure): PreloadResult {
    if (status === 0) return { code: PreloadResultCode.REPEAT };
    return { code: PreloadResultCode.ERROR, message: this.errorMessage, meta: { status, body } };
  }
}
