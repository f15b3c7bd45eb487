import type { LoggedRequest } from '../../account-server/control/request-log';
import type { Switch } from '../../account-server/control/switches';
import type { Applied } from '../../account-server/state/ledger';

type Where = Pick<Switch, 'method' | 'times'>;

/**
 * Disturbs the requests to a running account server. Paths are relative to the API's address; a star stands for one
 * part of a path, two for any number. Without `times` a disturbance stays until the reset.
 */
export class AccountServerControl {
  constructor(readonly address: string) {}

  slow(path: string, delay: number, where?: Where): Promise<void> {
    return this.disturb({ path, delay, ...where });
  }

  /** A refusal that comes with a good status, as most of them do. */
  refuse(path: string, body: unknown, where?: Where): Promise<void> {
    return this.disturb({ path, answer: { body }, ...where });
  }

  fail(path: string, status: number, body?: unknown, where?: Where): Promise<void> {
    return this.disturb({ path, answer: { status, body }, ...where });
  }

  nonsense(path: string, text = '<html>Not the API', where?: Where): Promise<void> {
    return this.disturb({ path, nonsense: text, ...where });
  }

  /** The server handles the request, but its answer gets lost. */
  loseAnswer(path: string, where: Where = { times: 1 }): Promise<void> {
    return this.disturb({ path, cut: 'after', ...where });
  }

  cut(path: string, when: 'before' | 'during' | 'half', where?: Where): Promise<void> {
    return this.disturb({ path, cut: when, ...where });
  }

  /** Holds an answer back until a later request to the same path was answered. */
  answerOutOfOrder(path: string): Promise<void> {
    return this.disturb({ path, overtaken: true, times: 1 });
  }

  disturb(disturbance: Switch): Promise<void> {
    return this.ask('POST', 'switches', disturbance);
  }

  /** Ends all disturbances. */
  calm(): Promise<void> {
    return this.ask('DELETE', 'switches');
  }

  /** Restores the account's first state. People stay signed in. */
  reset(): Promise<void> {
    return this.ask('POST', 'reset');
  }

  /** All requests to the API since the last reset, oldest first. */
  requests(): Promise<LoggedRequest[]> {
    return this.ask('GET', 'requests');
  }

  /** The queued actions that were carried out. */
  applied(): Promise<Applied[]> {
    return this.ask('GET', 'applied');
  }

  private async ask<T>(method: string, path: string, body?: unknown): Promise<T> {
    const answer = await fetch(`${this.address}/control/${path}`, { method, body: JSON.stringify(body) });
    if (!answer.ok) throw new Error(`The account server refused ${method} ${path}`);
    return (await answer.json()) as T;
  }
}
