import type { Accounts } from '../state/accounts';
import type { RequestLog } from './request-log';
import type { Switch, Switches } from './switches';

/** The requests by which tests control the server. */
export class Control {
  constructor(
    private readonly switches: Switches,
    private readonly log: RequestLog,
    private readonly accounts: Accounts,
  ) {}

  /** Returns nothing for an unknown address. */
  handle(request: string, body: unknown): unknown {
    switch (request) {
      case 'POST switches':
        this.switches.add(body as Switch);
        return { status: 'success' };
      case 'DELETE switches':
        this.switches.calm();
        return { status: 'success' };
      case 'GET requests':
        return this.log.requests;
      case 'DELETE requests':
        this.log.clear();
        return { status: 'success' };
      case 'GET applied':
        return this.accounts.used.flatMap(({ ledger }) => ledger.applied);
      case 'POST reset':
        this.switches.reset();
        this.log.clear();
        this.accounts.startAgain();
        return { status: 'success' };
      default:
        return undefined;
    }
  }
}
