import { Injectable } from '@angular/core';

/**
 * Whoever waits for something (an answer, a timer, a download) and then writes or shows it takes the signal before
 * and asks whether it has aborted after: one agent's data must never reach the next one's screen, store or server.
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
