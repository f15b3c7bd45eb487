import { TestBed } from '@angular/core/testing';
import { EventsApiSource } from '@app/data/api-sources/events.api-source';
import { EventsDbSource } from '@app/data/db-sources/events.db-source';
import type { IssueEvent } from '@app/models/issue-with-events';
import { EventsRepository } from './events.repository';
import { ServerOrLocal } from './server-or-local';

describe('EventsRepository', () => {
  let atServer: Pick<IssueEvent, 'id' | 'read' | 'executionState'>;
  let repository: EventsRepository;
  const shown = (changes: Partial<IssueEvent>) => ({ id: 5, ...changes }) as IssueEvent;

  beforeEach(() => {
    const answer = () => Promise.resolve({ kind: 'done', answer: { event: { ...atServer } } });
    const apiSource = {
      updateEventReadState: () => {
        atServer.read = !atServer.read;
        return answer();
      },
      updateEventExecutionState: () => {
        if (atServer.executionState)
          atServer.executionState = atServer.executionState === 'completed' ? 'executable' : 'completed';
        return answer();
      },
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: EventsApiSource, useValue: apiSource },
        { provide: EventsDbSource, useValue: {} },
        { provide: ServerOrLocal, useValue: { change: (call: () => unknown) => call() } },
      ],
    });
    repository = TestBed.inject(EventsRepository);
  });

  it.each([false, true])(
    'makes of a notification what the agent wants, switched elsewhere: %s',
    async (isElsewhere) => {
      atServer = { id: 5, read: isElsewhere, executionState: isElsewhere ? 'completed' : 'executable' };
      expect(await repository.toggleReadState(shown({ read: false }))).toMatchObject({ read: true });
      const { executionState } = (await repository.toggleExecutionState(
        shown({ executionState: 'executable' }),
      ))!;
      expect(executionState).toBe('completed');
      expect(await repository.readEvent(5)).toMatchObject({ read: true });
    },
  );

  it('asks once where there is nothing to be done', async () => {
    atServer = { id: 5, read: true };
    const asked = vi.spyOn(TestBed.inject(EventsApiSource), 'updateEventExecutionState');
    await repository.toggleExecutionState(shown({}));
    expect(asked).toHaveBeenCalledOnce();
  });
});
