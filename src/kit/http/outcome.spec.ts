import type { ServerAnswer } from './http-client-result';
import { isNoAnswer, type Outcome, outcomeOf } from './outcome';

describe('what came of a change', () => {
  const isTicket = (body: unknown) => !!(body as { id?: number } | null)?.id;
  const refusal = { errors: { title: ['No'] } };

  it.each<[answer: ServerAnswer, outcome: Outcome]>([
    [
      { status: 201, data: { id: 7 } },
      { kind: 'done', answer: { id: 7 } },
    ],
    [
      { status: 204, data: null },
      { kind: 'done', answer: null },
    ],
    [
      { status: 200, data: { id: 7, ...refusal } },
      { kind: 'refused', reasons: refusal.errors, answer: { id: 7, ...refusal } },
    ],
    [
      { status: 422, data: null, errorResponse: refusal },
      { kind: 'refused', reasons: refusal.errors, answer: null },
    ],
    [
      { status: 422, data: null, errorResponse: '<html>' },
      { kind: 'refused', reasons: {}, answer: null },
    ],
    [{ status: 404, data: null, errorResponse: '' }, { kind: 'missing' }],
    [{ status: 0, data: null }, { kind: 'lost' }],
    [{ status: 504, data: null, errorResponse: '<html>' }, { kind: 'lost' }],
    [{ status: 0, data: null, errorResponse: null }, { kind: 'offline' }],
    [
      { status: 500, data: null, errorResponse: null },
      { kind: 'failed', status: 500 },
    ],
  ])('is told by %j', (answer, outcome) => {
    expect(outcomeOf(answer)).toEqual(outcome);
  });

  it.each<[body: unknown, isNone: boolean, isNoTicket: boolean]>([
    [{ id: 7 }, false, false],
    [refusal, false, false],
    [{ alreadyExecuted: true }, false, false],
    [{}, false, true],
    [null, false, true],
    ['', false, true],
    ['<html>Pay for Wi-Fi</html>', true, true],
  ])('is not told by every good status: %j', (body, isNone, isNoTicket) => {
    expect([isNoAnswer(body), isNoAnswer(body, isTicket)]).toEqual([isNone, isNoTicket]);
  });
});
