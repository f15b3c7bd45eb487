import { TestBed } from '@angular/core/testing';
import { KitServicesFake } from '../testing/kit-services.fake';
import { LibHeaderWithSearchComponent } from './lib-header-with-search.component';

function show(inputs: Partial<Record<'debounce' | 'minSearchStringLength', number>> = {}) {
  const kit = new KitServicesFake();
  kit.texts['validations.short-parameter-length'] = 'At least {minLength}';
  TestBed.configureTestingModule({ providers: kit.provide() });
  const fixture = TestBed.createComponent(LibHeaderWithSearchComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const header = fixture.componentInstance;
  const events: string[] = [];
  header.search.subscribe((text) => events.push(`search ${text}`));
  header.searchStringCleaned.subscribe(() => events.push('cleaned'));
  header.onTypingStart.subscribe(() => events.push('start'));
  header.onTypingEnd.subscribe(({ validated }) => events.push(`end ${validated}`));
  fixture.detectChanges();

  const host = fixture.nativeElement as HTMLElement;
  const input = host.querySelector('input');
  if (!input) throw new Error('No field');
  return {
    kit,
    header,
    input,
    type(text: string) {
      input.value = text;
      input.dispatchEvent(new Event('input'));
    },
    submit: () => input.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true })),
    tap: (selector: string) => host.querySelector<HTMLElement>(selector)?.click(),
    /** What happened since the last look, toasts included. */
    happened: () => [...events.splice(0), ...kit.toasts.splice(0)],
  };
}

describe('lib-header-with-search', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('searches on the submit key alone when it does not wait for pauses', () => {
    const { type, submit, tap, happened } = show();
    submit();
    expect(happened()).toEqual(['At least 3']);
    type('ab');
    submit();
    expect(happened()).toEqual(['At least 3']);
    type('abc');
    expect(happened()).toEqual([]);
    submit();
    expect(happened()).toEqual(['search abc']);
    tap('.cancel-button');
    expect(happened()).toEqual(['cleaned']);
  });

  it('searches for an empty text where no length is asked for', () => {
    const { submit, happened } = show({ minSearchStringLength: 0 });
    submit();
    expect(happened()).toEqual(['search ']);
  });

  it('searches after a pause in typing and explains a short text only later', () => {
    const { type, submit, happened } = show({ debounce: 500 });
    for (const text of ['a', 'ab', 'abc']) type(text);
    vi.advanceTimersByTime(500);
    expect(happened()).toEqual(['start', 'start', 'start', 'end true', 'search abc']);

    type('ab');
    vi.advanceTimersByTime(1499);
    expect(happened()).toEqual(['start', 'end false']);
    vi.advanceTimersByTime(1);
    expect(happened()).toEqual(['At least 3']);
    submit();
    expect(happened()).toEqual(['At least 3']);

    type('');
    vi.advanceTimersByTime(2000);
    expect(happened()).toEqual(['start', 'end false', 'cleaned']);
  });

  it('forgets a typed text when the field is cleared before the pause ends', () => {
    const { type, tap, happened } = show({ debounce: 500 });
    type('abc');
    tap('.cancel-button');
    vi.advanceTimersByTime(2000);
    expect(happened()).toEqual(['start', 'cleaned', 'end false']);
  });

  it('searches for a scanned code, and for nothing when the scan gave none', async () => {
    const { kit, header, tap, happened } = show();
    tap('.scan-button');
    await vi.runAllTimersAsync();
    expect(happened()).toEqual([]);

    kit.scanned = 'KX-2041';
    tap('.scan-button');
    await vi.runAllTimersAsync();
    expect(happened()).toEqual(['search KX-2041']);
    expect(header.searchString).toBe('KX-2041');
  });
});
