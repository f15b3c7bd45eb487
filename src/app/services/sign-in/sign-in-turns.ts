import { inject, Injectable } from '@angular/core';
import { SignedInSession } from '@app/core/session/signed-in-session';

/** One sign-in at a time, whichever way it comes: a typed password, a code, a scanned or an opened link. */
@Injectable({ providedIn: 'root' })
export class SignInTurns {
  private readonly session = inject(SignedInSession);

  private last: Promise<unknown> = Promise.resolve();

  /**
   * Waits for the attempt before, and comes to nothing when that has let somebody in.
   * @param since when the agent set out to sign in.
   */
  async take(attempt: () => Promise<void>, since: AbortSignal = this.session.ended): Promise<void> {
    const turn = this.last.then(() => (!since.aborted ? attempt() : undefined));
    this.last = turn.catch(() => undefined);
    await turn;
  }
}
