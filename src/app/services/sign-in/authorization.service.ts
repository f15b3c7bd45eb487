import { inject, Injectable, Injector } from '@angular/core';
import { CurrentUserDbSource } from '@app/core/session/current-user.db-source';
import { BehaviorSubject } from 'rxjs';
import { RememberMeService } from '@app/core/session/remember-me.service';
import type { SignIn } from './sign-in.type';

export interface LogoutOptions {
  /** The server has ended the agent's token. */
  isServerForceLogout: boolean;
}

/**
 * Knows whether an agent is signed in, and runs the steps of a start, sign-in or sign-out. These need much code, which
 * loads with the first of them and not with the sign-in page.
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

  async login(signIn: SignIn): Promise<void> {
    const { SignInSequence } = await import('./sequences');
    await this.injector.get(SignInSequence).run(signIn, this.authorized$);
  }

  /** Starts the app for the agent who was signed in when it was closed. */
  async resume(): Promise<void> {
    const { AuthorizedStartSequence } = await import('./sequences');
    await this.injector.get(AuthorizedStartSequence).run(this.authorized$);
  }

  async logout({ isServerForceLogout }: LogoutOptions = { isServerForceLogout: false }): Promise<void> {
    const { SignOutSequence } = await import('./sequences');
    await this.injector.get(SignOutSequence).run(this.authorized$, isServerForceLogout);
  }
}
