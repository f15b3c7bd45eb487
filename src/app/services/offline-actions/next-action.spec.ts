import type { AsyncAction } from '@app/models/offline-actions/async-action';
import { nextAction } from './next-action';

/** Named by "id type@ticket state". */
const action = (text: string) => {
  const [id, type, issueSequentialId, state] = text.split(/[ @]/);
  return { id, type, issueSequentialId: Number(issueSequentialId), state } as AsyncAction;
};

describe('What is sent next', () => {
  it.each<[why: string, newestFirst: string[], next: string | undefined, resting?: string]>([
    ['the oldest', ['new comment_create@1 queued', 'old comment_create@1 queued'], 'old'],
    [
      'nothing beside another',
      ['new comment_create@1 queued', 'old time_entry_create@2 in_progress'],
      undefined,
    ],
    [
      'the newest paused',
      ['b comment_create@1 paused', 'a comment_create@1 paused', 'c time_entry_create@1 queued'],
      'b',
    ],
    [
      'nothing behind a failure of its kind',
      ['new comment_create@1 queued', 'old comment_create@1 error'],
      undefined,
    ],
    [
      'another kind, though its ticket has a failure',
      ['new time_entry_create@1 queued', 'old comment_create@1 error'],
      'new',
    ],
    ['another ticket', ['new comment_create@2 queued', 'old comment_create@1 error'], 'new'],
    [
      'a parameter, whatever failed',
      ['new issue_parameter_edit@1 queued', 'old issue_parameter_edit@1 error'],
      'new',
    ],
    [
      'what came before or belongs elsewhere, while a file gets stuck',
      ['new comment_create@2 queued', 'old checklist_item_check@1 paused', 'oldest comment_create@1 queued'],
      'oldest',
      'old',
    ],
    [
      'nothing that may build on a point whose photo gets stuck',
      ['new issue_status_change@1 queued', 'old checklist_item_check@1 paused'],
      undefined,
      'old',
    ],
  ])('is %s', (_, newestFirst, next, resting) => {
    expect(nextAction(newestFirst.map(action), new Set([resting ?? '']))?.id).toBe(next);
  });
});
