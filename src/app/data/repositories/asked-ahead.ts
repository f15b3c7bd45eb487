import type { SignedInSession } from '@app/core/session/signed-in-session';

const FRESH_TIME = 10_000;

/**
 * An answer that is requested before its screen opens. It can be taken once, by the same agent, and only while it is
 * fresh.
 */
export class AskedAhead<T> {
  private asked?: { request: string; ended: AbortSignal; at: number; answer: Promise<T> };

  constructor(private readonly session: SignedInSession) {}

  ask(request: object, send: () => Promise<T>): void {
    const answer = send();
    // A failure is reported when the answer is taken.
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
