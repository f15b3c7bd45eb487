import { TestBed } from '@angular/core/testing';
import { POPOVERS } from '@app/components/actions-popover/popovers';
import { markStoredCopy } from '@app/core/records/stored-copy';
import { ToastsService } from '@app/core/ui/toasts.service';
import { StatusesRepository } from '@app/data/repositories/statuses.repository';
import { issueFake } from '@app/models/issue.fake';
import type { IssueStatus } from '@app/models/issue-status';
import { provideTranslateService } from '@ngx-translate/core';
import { StatusButtonComponent } from './status-button.component';

describe('StatusButtonComponent', () => {
  it.each<[string, IssueStatus[] | undefined, string[]]>([
    ['the ticket can go nowhere', [], ['error-toasts.status-change-forbidden']],
    ['the phone has none of the statuses', markStoredCopy([]), ['modals.status-form.no-form']],
    ['the server has refused, and said why', undefined, []],
  ])('leaves no tap without a word when %s', async (_, statuses, expected) => {
    const told: string[] = [];
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: POPOVERS, useValue: {} },
        { provide: StatusesRepository, useValue: { getStatuses: () => Promise.resolve(statuses) } },
        {
          provide: ToastsService,
          useValue: {
            showActionCompleteToast: async ({ message }: { message: string }) => told.push(message),
          },
        },
      ],
    });
    const fixture = TestBed.createComponent(StatusButtonComponent);
    fixture.componentRef.setInput('status', issueFake(7).status);
    fixture.componentRef.setInput('issueSequentialId', 7);
    fixture.componentRef.setInput('canChangeStatus', true);
    await fixture.whenStable();

    (fixture.nativeElement as HTMLElement).querySelector('button')!.click();
    await fixture.whenStable();
    expect(told).toEqual(expected);
  });
});
