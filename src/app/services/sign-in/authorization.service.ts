import { inject, Injectable, Injector } from '@angular/core';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import { BehaviorSubject } from 'rxjs';
import { RememberMeService } from '@app/core/session/remember-me.service';
import type { SignIn } from './sign-in.type';

export interface LogoutOptions {
  /** The server no longer accepts the agent's token. */
  isServerForceLogout: boolean;
}

/**
 * Knows whether an agent is signed in, and brings everything that belongs to one up and down. The engines
 * behind the sequences are heavy, so they load with the first sequence and not with the sign-in page.
 */
@Injectable({ providedIn: 'root' })
export class AuthorizationService {
  private readonly injector = inject(Injector);
  private readonly currentUserDbSource = inject(CurrentUserDbSource);
  private readonly rememberMeService = inject(RememberMeService);

  readonly authorized$ = new BehaviorSubject(false);

  async isAuthenticated(): Promise<boolean> {
    const token = await this.currentUserDbSource.loadAccessToken();
    const fields = await this.rememberMeService.getFields();
    return Boolean(token && fields?.login);
  }

  /** Fetches, beside the first steps of a start, what the next ones will need. */
  warmUp(): void {
    void import('./sequences');
  }

  async login(signIn: SignIn): Promise<void> {
    const { SignInSequence } = await import('./sequences');
    await this.injector.get(SignInSequence).run(signIn, this.authorized$);
  }

  /** Brings up the agent who signed in before the app was closed. */
  async resume(): Promise<void> {
    const { AuthorizedStartSequence } = await import('./sequences');
    await this.injector.get(AuthorizedStartSequence).run(this.authorized$);
  }

  async logout({ isServerForceLogout }: LogoutOptions = { isServerForceLogout: false }): Promise<void> {
    const { SignOutSequence } = await import('./sequences');
    await this.injector.get(SignOutSequence).run(this.authorized$, isServerForceLogout);
  }
}
