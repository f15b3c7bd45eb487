import { TestBed } from '@angular/core/testing';
import type { ActionStream } from '@app/models/offline-actions/async-action';
import { AsyncActionState } from '@app/models/offline-actions/async-action.base';
import { IssueParameterEditAsyncAction } from '@app/models/offline-actions/issue-parameter-edit.async-action';
import { AsyncActionsQueue } from '@app/services/offline-actions/async-actions.queue';
import { provideIonicAngular } from '@ionic/angular/provide';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { AsyncActionsPage } from './async-actions.page';

const parameterEdit = (oldValue: string): ActionStream =>
  new BehaviorSubject(
    new IssueParameterEditAsyncAction().initializeFromParameter({
      name: 'Phone',
      code: 'phone',
      fieldType: 'ftstring',
      value: 'new',
      oldValue,
      issueSequentialId: 7,
      issueTitle: '',
    }),
  );

async function open(actions: ActionStream[]) {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService(),
      new KitServicesFake().provide(),
      { provide: AsyncActionsQueue, useValue: { actions$: new BehaviorSubject(actions) } },
    ],
  });
  const fixture = TestBed.createComponent(AsyncActionsPage);
  const page = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  return {
    page,
    /** The names of the filters that list anything. */
    async filled(): Promise<string[]> {
      const names: string[] = [];
      for (const chip of page.querySelectorAll('lib-chip-filter')) {
        (chip as HTMLElement).click();
        await fixture.whenStable();
        const isFilled = page.querySelector('app-async-action-list-item') !== null;
        if (isFilled) names.push(chip.textContent.trim().replace('pages.async-actions.filters.', ''));
      }
      return names;
    },
  };
}

describe('AsyncActionsPage', () => {
  it('lists an action under the filters of its state, and follows it', async () => {
    const action$ = parameterEdit('');
    const { page, filled } = await open([action$]);
    const found: Record<string, string[]> = {};
    for (const state of Object.values(AsyncActionState)) {
      action$.next(action$.value.with({ state }));
      found[state] = await filled();
    }
    expect(found).toEqual({
      queued: ['all', 'in-queue'],
      in_progress: ['all', 'in-queue'],
      paused: ['all'],
      success: ['all'],
      error: ['all', 'errors'],
    });
    action$.next(action$.value.with({ state: AsyncActionState.QUEUED }));
    await filled();
    expect(page.textContent).not.toContain('pages.async-actions.actions-empty');
  });

  it('offers to compare a parameter only with a value that it had', async () => {
    const { page } = await open([parameterEdit('old'), parameterEdit('')]);
    expect(page.querySelectorAll('app-issue-parameter-edit-item')).toHaveLength(2);
    expect(page.querySelectorAll('app-issue-parameter-edit-item button')).toHaveLength(1);
  });
});
