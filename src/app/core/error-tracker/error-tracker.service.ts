import { type ErrorHandler, inject, Injectable } from '@angular/core';
import { BUILD_SETTINGS } from '@app/core/configuration/build-settings';
import { RememberMeService } from '@app/core/session/remember-me.service';
import { ErrorTrackerClient } from './error-tracker-client';

const client = new ErrorTrackerClient({
  accessToken: '',
  environment: '',
  versionName: '',
  ...window.BUILD_META,
  address: BUILD_SETTINGS.errorTrackerAddress,
});
client.start();

/**
 * The app's one place to report errors. The framework has an instance of its own; both report through the one client,
 * which also catches errors that no code handles.
 */
@Injectable({ providedIn: 'root' })
export class ErrorTrackerService implements ErrorHandler {
  private readonly rememberMeService = inject(RememberMeService);

  /** From here on reports name the account that signed in last, also after a restart. */
  async configureAccountInfo(): Promise<void> {
    client.setAccountInfo(await this.rememberMeService.getFields());
  }

  sendError(error: unknown, extra?: Record<string, unknown>): void {
    client.send(error, extra);
  }

  /** The framework wraps errors that its own code raises. */
  handleError(error: unknown): void {
    const { originalError } = (error ?? {}) as { originalError?: unknown };
    client.send(originalError ?? error);
  }
}
