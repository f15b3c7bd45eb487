import type { Agent } from './phone.fake';
import { RoughDay } from './rough-day.fake';
import { ServerProcess } from './server-process.fake';

// Whoever changes the queue should try some thousand other days.
const FIRST_DAY = Number(process.env['FIRST_DAY'] ?? 1);
const DAYS = Number(process.env['DAYS'] ?? 30);

describe('Offline actions', () => {
  let server: ServerProcess;
  let agents: Agent[];

  beforeAll(async () => {
    server = await ServerProcess.start();
    agents = await Promise.all(['demo', 'dispatcher'].map((login) => server.signIn(login)));
  }, 30_000);
  afterAll(() => server.stop());

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] });
  });
  afterEach(() => vi.useRealTimers());

  it(
    'reach the server once each, in order and under the right name, whatever happens',
    { timeout: DAYS * 20_000 },
    async () => {
      for (let seed = FIRST_DAY; seed < FIRST_DAY + DAYS; seed++) {
        await server.control.reset();
        const tickets = await server.tickets();
        const day = new RoughDay(seed, server, agents, tickets);
        await day.live();
        const faults = day.book.faults(await server.control.applied(), await server.publishedFiles(tickets));
        expect([...day.faults, ...faults], `repeat it with FIRST_DAY=${seed} DAYS=1`).toEqual([]);
      }
    },
  );
});
