import type { SignedInSession } from '@app/core/session/signed-in-session';

const FRESH_TIME = 10_000;

/**
 * An answer of the server that is asked for before the screen that wants it can open. It serves once, only the agent
 * it was meant for, and only while it is new.
 */
export class AskedAhead<T> {
  private asked?: { request: string; ended: AbortSignal; at: number; answer: Promise<T> };

  constructor(private readonly session: SignedInSession) {}

  ask(request: object, send: () => Promise<T>): void {
    const answer = send();
    // Whoever takes the answer hears of a failure.
    answer.catch(() => undefined);
    this.asked = { request: JSON.stringify(request), ended: this.session.ended, at: Date.now(), answer };
  }

  take(request: object): Promise<T> | undefined {
    const { asked } = this;
    this.asked = undefined;
    const isFor = asked?.request === JSON.stringify(request) && !asked.ended.aborted;
    return isFor && Date.now() - asked.at < FRESH_TIME ? asked.answer : undefined;
  }
}
