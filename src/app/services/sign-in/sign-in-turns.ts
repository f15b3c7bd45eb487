import { inject, Injectable } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';

/** Runs one sign-in at a time, whether by password, code or link. */
@Injectable({ providedIn: 'root' })
export class SignInTurns {
  private readonly session = inject(SignedInSession);

  private last: Promise<unknown> = Promise.resolve();

  /**
   * Waits for the attempt before. Does nothing when that one has succeeded.
   * @param since the session in which the agent began to sign in.
   */
  async take(attempt: () => Promise<void>, since: AbortSignal = this.session.ended): Promise<void> {
    const turn = this.last.then(() => (!since.aborted ? attempt() : undefined));
    this.last = turn.catch(() => undefined);
    await turn;
  }
}
