import { Injectable } from '@angular/core';

/**
 * After waiting for anything (an answer, a timer, a download), ask whether the session in which the wait began has
 * ended: take `ended` before and look at `aborted` after. One agent's data must never reach the next one's screen,
 * store or server.
 */
@Injectable({ providedIn: 'root' })
export class SignedInSession {
  private controller = new AbortController();

  /** Aborts when somebody signs in or out. */
  get ended(): AbortSignal {
    return this.controller.signal;
  }

  /** Called at every sign-in and every sign-out. */
  renew(): void {
    const ending = this.controller;
    this.controller = new AbortController();
    ending.abort();
  }
}
