import { TestBed } from '@angular/core/testing';
import { POPOVERS } from '@app/components/actions-popover/popovers';
import type { Reading } from '@app/core/records/reading';
import { OpenScreen } from '@app/core/ui/open-screen';
import { ToastsService } from '@app/core/ui/toasts.service';
import { StatusesRepository } from '@app/data/repositories/statuses.repository';
import { issueFake } from '@app/models/issue.fake';
import type { IssueStatus } from '@app/models/issue-status';
import { provideTranslateService } from '@ngx-translate/core';
import { StatusButtonComponent } from './status-button.component';

describe('StatusButtonComponent', () => {
  /** Returns what the agent gets to see. */
  async function tap(statuses: Reading<IssueStatus[]>, leaves = false): Promise<string[]> {
    const seen: string[] = [];
    const page = new AbortController();
    const getStatuses = async () => {
      if (leaves) page.abort();
      return statuses;
    };
    const popover = { present: () => seen.push('statuses'), onDidDismiss: async () => ({}) };
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: OpenScreen, useValue: page },
        { provide: POPOVERS, useValue: { create: async () => popover } },
        { provide: StatusesRepository, useValue: { getStatuses } },
        {
          provide: ToastsService,
          useValue: {
            showActionCompleteToast: async ({ message }: { message: string }) => seen.push(message),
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
    return seen;
  }

  it.each<[string, Reading<IssueStatus[]>, string[]]>([
    ['the ticket can go nowhere', { value: [], isCopy: false }, ['error-toasts.status-change-forbidden']],
    ['the phone has none of the statuses', { value: [], isCopy: true }, ['modals.status-form.no-form']],
    ['the server has refused, and said why', { value: undefined, isCopy: false }, []],
  ])('leaves no tap without a word when %s', async (_, statuses, expected) => {
    expect(await tap(statuses)).toEqual(expected);
  });

  it('shows no statuses over the page to which the agent went on meanwhile', async () => {
    const statuses = { value: [issueFake(7).status], isCopy: false };
    expect(await tap(statuses)).toEqual(['statuses']);
    TestBed.resetTestingModule();
    expect(await tap(statuses, true)).toEqual([]);
  });
});
