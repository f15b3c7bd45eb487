import { TestBed } from '@angular/core/testing';
import { OpenScreen } from '@app/core/ui/open-screen';
import type { IssueEvent } from '@app/models/issue-with-events';
import { FromListTransitionsService } from '@app/services/notifications/from-list-transitions.service';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { EventItemComponent } from './event-item.component';
import { EventsFeedViewModel } from './events-feed.view-model';

describe('app-event-item', () => {
  afterEach(() => vi.useRealTimers());

  it.each([
    ['opens the ticket although the server is silent', false, [7]],
    ['opens nothing over what the agent does after leaving', true, []],
  ])('%s', async (_, hasLeft, opened) => {
    vi.useFakeTimers();
    const page = new AbortController();
    const tickets: number[] = [];
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        new KitServicesFake().provide(),
        { provide: EventsFeedViewModel, useValue: { readEvent: () => new Promise(() => undefined) } },
        { provide: OpenScreen, useValue: { signal: page.signal } },
        {
          provide: FromListTransitionsService,
          useValue: {
            openPage: async ({ issueSequentialId }: IssueEvent) => tickets.push(issueSequentialId),
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(EventItemComponent);
    fixture.componentRef.setInput('event', { id: 1, issueSequentialId: 7, read: false });
    fixture.detectChanges();
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('[data-testid=open-event]')!.click();
    if (hasLeft) page.abort();
    await vi.advanceTimersByTimeAsync(5000);
    expect(tickets).toEqual(opened);
  });
});
