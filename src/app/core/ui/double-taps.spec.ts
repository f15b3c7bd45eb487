import { TestBed } from '@angular/core/testing';
import { HeldTaps } from './held-taps';
import { rememberPageChange, stopFormerTaps } from './double-taps';

it('keeps off a page, or what a window covers or uncovers, what was meant for the screen before', () => {
  stopFormerTaps();
  const taken: number[] = [];
  document.body.addEventListener('click', ({ timeStamp }) => taken.push(timeStamp));
  const tap = (timeStamp: number, clientY: number, target: Element = document.body) => {
    const click = new MouseEvent('click', { bubbles: true, detail: 1, clientY });
    // When the finger was there, however late the phone hands the tap on.
    Object.defineProperty(click, 'timeStamp', { value: timeStamp });
    target.dispatchEvent(click);
  };
  const openPage = (time: number) => {
    vi.spyOn(performance, 'now').mockReturnValue(time);
    rememberPageChange(document.createElement('div'));
  };

  tap(1000, 200);
  tap(1100, 200);
  expect(taken).toEqual([1000, 1100]);

  openPage(1200);
  tap(1150, 600);
  tap(1350, 210);
  tap(1380, 600);
  expect(taken).toEqual([1000, 1100, 1380]);

  openPage(1400);
  tap(1700, 600);
  expect(taken).toEqual([1000, 1100, 1380, 1700]);

  taken.length = 0;
  for (const [time, change] of [
    [2000, 'ionModalWillPresent'],
    [3000, 'ionModalWillDismiss'],
  ] as const) {
    tap(time, 200);
    vi.spyOn(performance, 'now').mockReturnValue(time + 100);
    document.body.dispatchEvent(new Event(change, { bubbles: true }));
    tap(time + 200, 200);
    tap(time + 400, 200);
  }
  expect(taken).toEqual([2000, 2400, 3000, 3400]);

  taken.length = 0;
  tap(3600, 200);
  vi.spyOn(performance, 'now').mockReturnValue(3650);
  TestBed.inject(HeldTaps).take({ isFast: false })();
  tap(3800, 200);
  expect(taken).toEqual([3600]);

  taken.length = 0;
  const [more, row] = ['button', 'a'].map((name) => document.body.appendChild(document.createElement(name)));
  let seen = more;
  document.elementFromPoint = () => seen;
  tap(4000, 200, more);
  tap(4100, 200, more);
  seen = row;
  tap(4200, 200, row);
  tap(4500, 200, row);
  expect(taken).toEqual([4000, 4100, 4500]);
});
