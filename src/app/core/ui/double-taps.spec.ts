import { rememberPageChange, stopSecondTaps } from './double-taps';

it('keeps the second tap of a double tap off the page that the first one has opened', () => {
  stopSecondTaps();
  const taken: number[] = [];
  document.body.addEventListener('click', ({ timeStamp }) => taken.push(timeStamp));
  const tap = (timeStamp: number, clientY: number) => {
    const click = new MouseEvent('click', { bubbles: true, detail: 1, clientY });
    // When the finger was there, however late the phone hands the tap on.
    Object.defineProperty(click, 'timeStamp', { value: timeStamp });
    document.body.dispatchEvent(click);
  };

  tap(1000, 200);
  tap(1100, 200);
  expect(taken).toEqual([1000, 1100]);

  rememberPageChange();
  tap(1350, 210);
  tap(1380, 600);
  expect(taken).toEqual([1000, 1100, 1380]);

  rememberPageChange();
  tap(1700, 600);
  expect(taken).toEqual([1000, 1100, 1380, 1700]);
});
