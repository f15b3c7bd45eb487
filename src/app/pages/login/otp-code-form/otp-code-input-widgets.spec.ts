import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { OtpCodeInputWidgetAndroidComponent } from './otp-code-input-widget-android.component';
import type { OtpCodeInputWidgetBaseComponent } from './otp-code-input-widget-base.component';
import { OtpCodeInputWidgetIosComponent } from './otp-code-input-widget-ios.component';

const PLATFORMS = { Android: OtpCodeInputWidgetAndroidComponent, iOS: OtpCodeInputWidgetIosComponent };

describe.each(['Android', 'iOS'] as const)('the code input on %s', (platform) => {
  const isAndroid = platform === 'Android';
  let fixture: ComponentFixture<OtpCodeInputWidgetBaseComponent>;
  let submitted: string[];
  let changes: number;

  const boxes = () => [...(fixture.nativeElement as HTMLElement).querySelectorAll('input')];
  const shown = () => boxes().map(({ value }) => value || '_');
  const settled = () => new Promise((resolve) => setTimeout(resolve));
  const focused = async () => {
    await settled();
    return boxes().indexOf(document.activeElement as HTMLInputElement);
  };

  /** What a keyboard does to a box: the text that it then holds, and how the platform calls the change. */
  const input = (at: number, value: string, { inputType = 'insertText', data = value } = {}) => {
    boxes()[at].value = value;
    boxes()[at].dispatchEvent(new InputEvent('input', { inputType, data }));
  };
  const paste = (text: string) => {
    const event = new Event('paste', { cancelable: true });
    boxes()[2].dispatchEvent(Object.assign(event, { clipboardData: { getData: () => text } }));
    expect(event.defaultPrevented).toBe(true);
  };

  beforeEach(async () => {
    fixture = TestBed.createComponent<OtpCodeInputWidgetBaseComponent>(PLATFORMS[platform]);
    document.body.replaceChildren(fixture.nativeElement as HTMLElement);
    submitted = [];
    changes = 0;
    fixture.componentInstance.codeSubmit.subscribe((code) => submitted.push(code));
    fixture.componentInstance.codeChange.subscribe(() => changes++);
    await fixture.whenStable();
  });

  it('moves from box to box and sends the code with the last digit', async () => {
    for (const [at, digit] of [...'123456'].entries()) {
      expect(submitted).toEqual([]);
      input(at, digit);
      expect(await focused()).toBe(Math.min(at + 1, 5));
    }
    expect(submitted).toEqual(['123456']);
  });

  it.runIf(isAndroid)('loses no digit that is typed before the focus has moved on', () => {
    input(0, '1');
    for (const digit of '23456') input(0, `1${digit}`, { data: digit });
    expect([shown().join(''), submitted]).toEqual(['123456', ['123456']]);
  });

  it('replaces the digit of a full box, moves on and waits', async () => {
    paste('123456');
    input(1, '29', { data: '9' });
    expect(shown().join('')).toBe('193456');
    expect(await focused()).toBe(2);
    expect(submitted).toEqual(['123456']);
  });

  it('finds a whole code in what is pasted, and nothing in any other text', () => {
    for (const text of ['12345', '1234567', '']) paste(text);
    expect(shown()).toEqual(Array(6).fill('_'));
    paste('Ваш код: 123 456.');
    expect(submitted).toEqual(['123456']);
    fixture.componentInstance.reset();
    expect(shown()).toEqual(Array(6).fill('_'));
  });

  it('takes digits only, and tells of a change', () => {
    input(0, '', { data: 'e' });
    expect(changes).toBe(isAndroid ? 1 : 0);
    input(0, '5');
    expect(changes).toBe(isAndroid ? 2 : 1);
    expect(shown()[0]).toBe('5');
  });

  it('goes back with Backspace, as its keyboard tells of it', async () => {
    paste('123456');
    input(3, '', { inputType: 'deleteContentBackward', data: '' });
    expect(shown()[3]).toBe('_');
    if (isAndroid) return expect(await focused()).toBe(2);

    boxes()[3].focus();
    const backspace = new KeyboardEvent('keydown', { key: 'Backspace', cancelable: true });
    boxes()[3].dispatchEvent(backspace);
    expect(backspace.defaultPrevented).toBe(true);
    expect(await focused()).toBe(2);
    expect(shown()[2]).toBe('3');
  });

  it('takes a code that the keyboard suggests', () => {
    input(0, '123456');
    expect(submitted).toEqual(isAndroid ? ['123456'] : []);
    expect(shown()[0]).toBe(isAndroid ? '1' : '6');
    input(1, '12');
    expect(shown()[1]).toBe('2');
  });
});
