import { TestBed } from '@angular/core/testing';
import { NetworkService } from '@app/core/network/network.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { EventsApiSource } from '@app/data/api-sources/events.api-source';
import { firstValueFrom, of } from 'rxjs';
import { EventsStateService } from './events-state.service';

it('asks no more than once in two seconds, and yet ends with the latest counters', async () => {
  vi.useFakeTimers();
  let unreadEventsCount = 3;
  const getCounts = vi.fn(() => Promise.resolve({ unreadEventsCount }));
  TestBed.configureTestingModule({
    providers: [
      { provide: CurrentUserProvider, useValue: { user$: of({ id: 1 }) } },
      { provide: EventsApiSource, useValue: { getCounts } },
      { provide: NetworkService, useValue: { hasConnection: () => true } },
    ],
  });
  const service = TestBed.inject(EventsStateService);
  await service.reloadEventsCounts();
  for (unreadEventsCount of [2, 1]) {
    await vi.advanceTimersByTimeAsync(500);
    await service.reloadEventsCounts();
  }
  expect(getCounts).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(5000);
  expect(getCounts).toHaveBeenCalledTimes(2);
  expect(await firstValueFrom(service.state$)).toEqual({ unreadEventsCount: 1 });
  vi.useRealTimers();
});
