import { TestBed } from '@angular/core/testing';
import { issueFake } from '@app/data/models/issue.fake';
import { UNANSWERED_LIST } from '@app/data/models/paged';
import { IssuesRepository } from './issues.repository';
import { ServerAndCopiesFake } from './server-and-copies.fake';

interface Case {
  read: () => Promise<unknown>;
  answer: unknown;
  /** What the copy says after the server's answer, when it says it in other words. */
  copy?: unknown;
  /** Offline, before anything was stored. */
  nothing: unknown;
  failure: unknown;
}

const issues = () => TestBed.inject(IssuesRepository);
const child = issueFake(7, { parent: { sequential_id: 3 } });

const CASES: Record<string, Case> = {
  'the main list of tickets': {
    read: () => issues().getIssues({ page: 1 }),
    answer: { collection: [issueFake(8), child], totalCount: 2, totalPages: 1 },
    nothing: { collection: [], totalCount: 0, totalPages: 0 },
    failure: UNANSWERED_LIST,
  },
  'nested tickets': {
    read: () => issues().getNestedIssues(3, 1, 'created_at desc'),
    answer: { collection: [child], totalCount: 1, totalPages: 1 },
    nothing: { collection: [], totalCount: 0, totalPages: 0 },
    failure: UNANSWERED_LIST,
  },
  'found tickets': {
    read: () => issues().searchIssues({ search: 'Ticket' }),
    answer: { collection: [child], totalCount: 1, totalPages: 1 },
    copy: { collection: [], totalCount: 0, totalPages: 1 },
    nothing: { collection: [], totalCount: 0, totalPages: 1 },
    failure: UNANSWERED_LIST,
  },
  'a ticket': {
    read: () => issues().getIssue(7),
    answer: child,
    nothing: undefined,
    failure: undefined,
  },
};

describe('repositories', () => {
  it.each(Object.entries(CASES))(
    'answer %s offline, online and when the server fails',
    async (_, { read, answer, copy, nothing, failure }) => {
      const world = new ServerAndCopiesFake();
      await world.start();
      world.network.switch(false);
      expect(await read()).toEqual(nothing);
      expect(world.requests).toEqual([]);

      world.network.switch(true);
      world.answer = answer;
      expect(await read()).toEqual(answer);

      world.isFailing = true;
      expect(await read()).toEqual(failure);

      world.network.switch(false);
      expect(await read()).toMatchObject((copy ?? answer) as object);
      expect(world.errors).toEqual([]);
    },
  );
});
