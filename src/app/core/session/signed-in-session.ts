import { Injectable } from '@angular/core';

/** Stands for one stretch of time in which nobody signs in or out. */
export interface SessionMark {
  /** Aborts when the stretch ends. */
  readonly ended: AbortSignal;
}

/**
 * Whoever waits for something (an answer, a timer, a download) and then writes or shows it takes the mark
 * before and asks whether it still holds after: one agent's data must never reach the next one's screen,
 * store or server.
 */
@Injectable({ providedIn: 'root' })
export class SignedInSession {
  private controller = new AbortController();
  private current: SessionMark = { ended: this.controller.signal };

  get mark(): SessionMark {
    return this.current;
  }

  holds(mark: SessionMark): boolean {
    return mark === this.current;
  }

  /** Called at every sign-in and every sign-out. */
  renew(): void {
    const ending = this.controller;
    this.controller = new AbortController();
    this.current = { ended: this.controller.signal };
    ending.abort();
  }
}
