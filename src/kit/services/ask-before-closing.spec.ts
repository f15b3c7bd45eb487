import { askBeforeClosing } from './ask-before-closing';

type Way = Parameters<typeof askBeforeClosing>[1];

describe('A modal with questions', () => {
  let questions: [unknown, (mayClose: boolean) => void][];
  let closedWith: unknown[];
  let modal: HTMLIonModalElement;

  function open(...ways: Way[]): void {
    [questions, closedWith] = [[], []];
    const dismiss = (result: unknown) => Promise.resolve(closedWith.push(result) === 1);
    modal = { dismiss } as unknown as HTMLIonModalElement;
    for (const way of ways)
      askBeforeClosing(modal, way, (result) => new Promise((answer) => questions.push([result, answer])));
  }

  it('asks about a result until one is accepted, and sends none twice', async () => {
    open('with result');
    for (const mayClose of [false, true]) {
      const first = modal.dismiss('first');
      expect(await modal.dismiss('second tap')).toBe(false);
      questions.at(-1)![1](mayClose);
      // While the modal slides away.
      const third = modal.dismiss('third tap');
      expect([await first, await third]).toEqual([mayClose, false]);
    }
    expect([questions.map(([result]) => result), closedWith]).toEqual([['first', 'first'], ['first']]);
  });

  it.each<[Way, Way]>([
    ['with result', 'back'],
    ['back', 'with result'],
  ])('lets the agent and the app leave meanwhile, whichever question came first: %s, %s', async (...ways) => {
    open(...ways);
    const sent = modal.dismiss('result');
    const back = modal.dismiss(undefined, 'backdrop');
    expect(await modal.dismiss()).toBe(false);
    expect(questions.map(([result]) => result)).toEqual(['result', undefined]);
    questions[1][1](true);
    questions[0][1](true);
    expect([await back, await sent, closedWith[0]]).toEqual([true, false, undefined]);

    open(...ways);
    void modal.dismiss('result');
    void modal.dismiss();
    expect([await modal.dismiss(undefined, 'handler'), questions.length]).toEqual([true, 2]);
  });

  it('can be closed again after a failure', async () => {
    open();
    askBeforeClosing(modal, 'with result', () => Promise.reject(new Error('broken')));
    for (let tap = 0; tap < 2; tap++) await expect(modal.dismiss('result')).rejects.toThrow('broken');
  });
});
