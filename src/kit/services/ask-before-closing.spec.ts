import { askBeforeClosing } from './ask-before-closing';

it('asks about an answer until one is accepted, and takes back what is still asked about', async () => {
  let decide = (_: boolean): void => undefined;
  const canDismiss = vi.fn(() => new Promise<boolean>((resolve) => (decide = resolve)));
  const modal = { dismiss: () => Promise.resolve(true) } as unknown as HTMLIonModalElement;
  askBeforeClosing(modal, canDismiss);
  const ask = modal.canDismiss as (answer?: unknown) => Promise<boolean>;

  const takenBack = ask('first');
  void modal.dismiss();
  expect(await takenBack).toBe(false);

  for (const isAccepted of [false, true]) {
    const answer = ask('second');
    decide(isAccepted);
    expect(await answer).toBe(isAccepted);
  }
  // A second tap, while the page slides away.
  expect(await ask('third')).toBe(false);
  expect(canDismiss).toHaveBeenCalledTimes(3);
});
