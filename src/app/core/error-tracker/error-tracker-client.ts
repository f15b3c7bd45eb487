import { safeJsonParse } from '@app/core/shared/safe-json-parse';
import type { LoginFields } from '@app/models/current-user';
import { stackFrames } from './stack-frames';
import { Telemetry } from './telemetry';
import { withoutSecrets } from './without-secrets';

export interface ErrorTrackerSettings extends BuildMeta {
  /** Where items are posted to. */
  address: string;
}

/** Errors that web views raise on their own and that nobody can mend. */
const IGNORED_MESSAGES = [
  'Cannot read property add of undefined/null expression',
  'Cannot read property triggerEvent of undefined/null expression',
  'Script error.',
];

const ACCOUNT_INFO_KEY = 'accountInfo';

/** Posts errors to the tracker; without an access token it only writes them to the console. */
export class ErrorTrackerClient {
  private readonly telemetry = new Telemetry();
  private accountInfo = safeJsonParse<LoginFields | null>(localStorage.getItem(ACCOUNT_INFO_KEY)) ?? null;

  constructor(private readonly settings: ErrorTrackerSettings) {}

  start(): void {
    addEventListener('error', ({ error, message }) => this.send((error as unknown) ?? message));
    addEventListener('unhandledrejection', ({ reason }) => this.send(reason));
    if (this.canSend) this.telemetry.start();
  }

  setAccountInfo(accountInfo: LoginFields | null): void {
    this.accountInfo = accountInfo;
    localStorage.setItem(ACCOUNT_INFO_KEY, JSON.stringify(accountInfo));
  }

  send(error: unknown, extra?: Record<string, unknown>): void {
    try {
      const item = this.itemOf(error, extra);
      if (IGNORED_MESSAGES.includes(item.message)) return;
      console.error(item.message, item);
      if (this.canSend) void this.post(item).catch(() => undefined);
    } catch {
      // A report that can't be sent must not break the code that makes it.
    }
  }

  private get canSend(): boolean {
    return Boolean(this.settings.accessToken && this.settings.address);
  }

  private async post(item: object): Promise<void> {
    await fetch(this.settings.address, {
      method: 'POST',
      keepalive: true,
      headers: { 'Content-Type': 'application/json', 'X-Access-Token': this.settings.accessToken },
      body: JSON.stringify(item),
    });
  }

  private itemOf(error: unknown, extra: Record<string, unknown> | undefined) {
    const { environment, versionName } = this.settings;
    const thrown = typeof error === 'string' || error instanceof Error ? {} : { error };
    return {
      level: 'error',
      message: messageOf(error),
      trace: stackFrames(error instanceof Error ? error.stack : undefined),
      custom: withoutSecrets({ ...thrown, ...extra }),
      telemetry: [...this.telemetry.entries],
      environment,
      account_info: this.accountInfo,
      app_version: versionName,
      client: {
        web_view: { source_map_enabled: true, code_version: versionName, guess_uncaught_frames: true },
      },
    };
  }
}

function messageOf(error: unknown): string {
  const { message } = (error ?? {}) as { message?: unknown };
  const text = typeof error === 'string' ? error : typeof message === 'string' ? message : 'Unknown error';
  return withoutSecrets(text) as string;
}
