import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { WebsocketService } from '@app/core/websocket/websocket.service';

/** The client would try for ever, but nobody waits that long for a file. */
const CONNECT_TIMEOUT_MS = 15_000;

/** Listens for the file that the server is making. */
@Injectable({ providedIn: 'root' })
export class PrintedFormChannel {
  private readonly errorTracker = inject(ErrorTrackerService);
  private readonly websocketService = inject(WebsocketService);

  /** Returns whether there is a connection. */
  connect(signal: AbortSignal): Promise<boolean> {
    return new Promise((resolve) => {
      const timer = setTimeout(resolve, CONNECT_TIMEOUT_MS, false);
      const end = (isConnected: boolean) => {
        clearTimeout(timer);
        resolve(isConnected);
      };
      signal.addEventListener('abort', () => end(false));
      this.websocketService.connect().then(
        () => end(true),
        (error: unknown) => {
          this.errorTracker.sendError(error);
          end(false);
        },
      );
    });
  }

  /** Resolves with the channel's first message, or with nothing when the signal aborts. */
  firstMessage(address: string, signal: AbortSignal): Promise<unknown> {
    return new Promise((resolve) => {
      if (signal.aborted) return resolve(undefined);
      const end = (message?: unknown) => {
        this.websocketService.unsubscribe(address);
        resolve(message);
      };
      signal.addEventListener('abort', () => end());
      this.websocketService.subscribe(address, end);
    });
  }
}
