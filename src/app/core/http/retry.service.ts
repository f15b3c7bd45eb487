import { Injectable } from '@angular/core';
import { type Observable, throwError, timer } from 'rxjs';

const MAX_RETRY_ATTEMPTS = 3;
const SCALING_DURATION = 1000;

@Injectable({ providedIn: 'root' })
export class RetryService {
  /** Decides after the n-th failure of a request: it is sent again after n seconds, or the failure stands. */
  readonly retryStrategy = (failure: { status?: number }, failuresCount: number): Observable<unknown> => {
    const mayBeRetried = failure.status === 0 && failuresCount <= MAX_RETRY_ATTEMPTS;
    return mayBeRetried ? timer(failuresCount * SCALING_DURATION) : throwError(() => failure);
  };
}
