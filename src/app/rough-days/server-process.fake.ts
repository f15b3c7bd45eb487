import type { ChildProcess } from 'node:child_process';
import type { HistoryEventsPage } from '@app/data/api-sources/history-events.api-source';
import type { CheckListItem } from '@app/models/check-list-item';
import type { LoginResponse } from '@app/models/current-user';
import type { Issue } from '@app/models/issue';
import { AccountServerControl } from '../../../e2e/support/account-server-control';
import { Colleague } from '../../../e2e/support/colleague';
import type { Ticket } from '@app/models/offline-actions/async-actions.fake';
import type { Agent } from './phone.fake';

// Asked for at run time, because the tests are bundled for a browser.
const { spawn } = process.getBuiltinModule('node:child_process');

/** The demo account in a process of its own, as it runs for journeys. */
export class ServerProcess {
  private constructor(
    private readonly child: ChildProcess,
    readonly address: string,
  ) {}

  static async start(): Promise<ServerProcess> {
    const child = spawn(process.execPath, ['--import', 'tsx', 'account-server/main.ts', '--port', '0'], {
      stdio: ['ignore', 'pipe', 'inherit'],
    });
    const address = await new Promise<string>((resolve, reject) => {
      child.on('exit', () => reject(new Error('The account server did not start')));
      child.stdout.on('data', (part: Buffer) => {
        const found = /http:\S+/.exec(part.toString());
        if (found) resolve(found[0]);
      });
    });
    return new ServerProcess(child, address);
  }

  get control(): AccountServerControl {
    return new AccountServerControl(this.address);
  }

  async signIn(login: string): Promise<Agent> {
    const body = JSON.stringify({ account_name: 'demo', login, password: 'demo', device_uuid: 'phone' });
    const answer = await fetch(`${this.address}/mobile/auth/`, { method: 'POST', body });
    const { id_token: token, user } = (await answer.json()) as LoginResponse;
    return { id: user.id, token };
  }

  /** Two tickets, each with some points to check. */
  async tickets(): Promise<Ticket[]> {
    const colleague = await Colleague.signIn(this.address);
    return Promise.all(
      [1001, 1002].map(async (number) => {
        const { status } = await colleague.get<Issue>(`issues/${number}`);
        const addPoint = () =>
          colleague.post<{ updatedItem: CheckListItem }>(`issues/${number}/check_lists/items`, {
            name: 'Point',
          });
        const points = [await addPoint(), await addPoint(), await addPoint()];
        return { number, status: status.code, points: points.map(({ updatedItem }) => updatedItem.id) };
      }),
    );
  }

  /** Names of the files that came with each text of the tickets' histories, by the text. */
  async publishedFiles(tickets: readonly Ticket[]): Promise<Map<string, string[]>> {
    const colleague = await Colleague.signIn(this.address);
    const published = new Map<string, string[]>();
    for (const { number } of tickets) {
      let page: Partial<HistoryEventsPage> = { fromDate: '' };
      while (!page.isLastPage) {
        page = await colleague.get<HistoryEventsPage>(
          `issues/${number}/history_events?from_date=${encodeURIComponent(page.fromDate!)}`,
        );
        for (const { content, attachments } of page.historyEvents!) {
          published.set(
            content,
            attachments!.map(({ fileName }) => fileName),
          );
        }
      }
    }
    return published;
  }

  stop(): void {
    this.child.removeAllListeners('exit');
    this.child.kill();
  }
}
