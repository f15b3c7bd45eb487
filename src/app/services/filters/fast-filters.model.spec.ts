import { TestBed } from '@angular/core/testing';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { FastFiltersRepository } from '@app/data/repositories/fast-filters.repository';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { FastFiltersModel } from './fast-filters.model';

describe('FastFiltersModel', () => {
  it('asks the server at the start, after five minutes, and as long as there is no copy', async () => {
    vi.useFakeTimers({ now: 1_000_000 });
    let copy: object[] = [];
    const asked: number[] = [];
    const getFastFilters = async ({ fromLocalDb = false } = {}) => {
      if (!fromLocalDb) asked.push(Date.now() / 1000 - 1000);
      return copy;
    };
    TestBed.configureTestingModule({
      providers: [{ provide: FastFiltersRepository, useValue: { getFastFilters } }],
    });
    const model = TestBed.inject(FastFiltersModel);
    for (const seconds of [0, 10, 20, 300, 301, 302]) {
      vi.setSystemTime(1_000_000 + seconds * 1000);
      await model.getFastFilters();
      if (seconds === 10) copy = [{ id: 1 }];
    }
    expect(asked).toEqual([0, 10, 301]);

    // The copy is now that of the next agent, and as old as their last visit.
    TestBed.inject(SignedInSession).renew();
    await model.getFastFilters();
    expect(asked).toEqual([0, 10, 301, 302]);
    vi.useRealTimers();
  });

  it('takes lists that the server left null for empty ones', async () => {
    const server = new ServerAndCopiesFake();
    await server.start();
    server.answer = [{ id: 1, title: 'All', value: null, inverted_values: null }];
    const filters = await TestBed.inject(FastFiltersModel).getFastFilters();
    expect(filters).toMatchObject([{ value: {}, inverted_values: [] }]);
  });
});
