import { TestBed } from '@angular/core/testing';
import { DeviceKeyboard } from '@device/keyboard/device-keyboard';
import { DeviceKeyboardFake } from '@device/keyboard/device-keyboard.fake';
import { KitServicesFake } from '../testing/kit-services.fake';
import { KeyboardResizing } from './keyboard-resizing';

describe('what an iPhone’s keyboard makes smaller', () => {
  const app = new KitServicesFake();
  let keyboard: DeviceKeyboardFake;
  let resizing: KeyboardResizing;

  /** A page that moves its parts itself, and a form that may lie over it. */
  const steps = {
    'open page': () => resizing.ask('page', 'none'),
    'open form': () => resizing.ask('form', 'ionic'),
    'close page': () => resizing.end('page'),
    'close form': () => resizing.end('form'),
    type: () => keyboard.height$.next(300),
    'hide keyboard': () => keyboard.closed$.next(),
  };

  function start(ios: boolean): void {
    app.ios = ios;
    keyboard = new DeviceKeyboardFake();
    const providers = [app.provide(), { provide: DeviceKeyboard, useValue: keyboard }];
    TestBed.configureTestingModule({ providers });
    resizing = TestBed.inject(KeyboardResizing);
  }

  it.each<[keyof typeof steps, string][][]>([
    [
      [
        ['open page', 'none'],
        ['open form', 'ionic'],
        ['close form', 'none'],
        ['close page', 'native'],
      ],
    ],
    [
      [
        ['open page', 'none'],
        ['open form', 'ionic'],
        ['close page', 'ionic'],
        ['close form', 'native'],
      ],
    ],
    [
      [
        ['open form', 'ionic'],
        ['open page', 'none'],
        ['open form', 'ionic'],
        ['close form', 'none'],
      ],
    ],
    // What the keyboard has made smaller would stay so in another mode.
    [
      [
        ['type', 'native'],
        ['open page', 'native'],
        ['hide keyboard', 'none'],
      ],
    ],
    [
      [
        ['open form', 'ionic'],
        ['type', 'ionic'],
        ['close form', 'ionic'],
        ['hide keyboard', 'native'],
      ],
    ],
    [
      [
        ['open page', 'none'],
        ['type', 'none'],
        ['close page', 'native'],
      ],
    ],
  ])('is for whoever came last to say: %j', (expected) => {
    start(true);
    expect(keyboard.mode).toBe('native');
    expect(expected.map(([step]) => (steps[step](), [step, keyboard.mode]))).toEqual(expected);
  });

  it('closes the keyboard of the page before, but not that of a page that shows itself again', () => {
    start(true);
    const field = document.body.appendChild(document.createElement('input'));
    field.focus();
    steps['open page']();
    steps.type();
    steps['open page']();
    expect(document.activeElement).toBe(field);
    steps['open form']();
    steps.type();
    steps['open page']();
    expect(document.activeElement).toBe(document.body);
    field.remove();
  });

  it('is not asked on Android, which always makes the page smaller', () => {
    start(false);
    const before = keyboard.mode;
    steps['open page']();
    expect(keyboard.mode).toBe(before);
  });
});
