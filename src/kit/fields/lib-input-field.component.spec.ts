import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { LibInputFieldComponent } from './lib-input-field.component';

@Component({
  imports: [LibInputFieldComponent],
  template: `
    <lib-input-field
      title="Quantity"
      [inputType]="inputType()"
      [mode]="mode()"
      [disabled]="disabled()"
      [value]="value()"
      (valueChange)="take($event)"
      (keyboardSubmit)="events.push('submit')"
      (keypress)="events.push($event.key)"
      (paste)="events.push('paste')"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FormComponent {
  readonly inputType = signal<'input' | 'textarea'>('input');
  readonly mode = signal('text');
  readonly disabled = signal(false);
  readonly value = signal<string | number>('');
  readonly events: string[] = [];
  feedsBack = true;

  take(text: string): void {
    this.events.push(text);
    if (this.feedsBack) this.value.set(text);
  }
}

describe('Input field', () => {
  let fixture: ComponentFixture<FormComponent>;
  let form: FormComponent;

  const find = <T extends HTMLElement>(selector: string) =>
    (fixture.nativeElement as HTMLElement).querySelector(selector) as T;
  const element = () => find<HTMLInputElement>('input, textarea');
  const state = () => find('.body').className;

  async function type(text: string): Promise<void> {
    element().value = text;
    element().dispatchEvent(new Event('input', { bubbles: true }));
    await fixture.whenStable();
  }

  beforeEach(async () => {
    fixture = TestBed.createComponent(FormComponent);
    document.body.append(fixture.nativeElement as HTMLElement);
    form = fixture.componentInstance;
    await fixture.whenStable();
  });

  it.each([
    ['decimal-pad', '1,5', '1.5'],
    ['number', '1,2,3', '1.2.3'],
    ['numeric-pad', '1 250,5 kg', '1250.5'],
    ['signed', '№ -12м3', '-12'],
    ['number', '−1,5', '-1.5'],
    ['number', '1.5e3', '1500'],
    ['number', '2E-7', '0.0000002'],
    ['text', '1,5', '1,5'],
    ['tel', '+7 (495) 1,2', '+7 (495) 1,2'],
  ])('in the mode %s takes %s as %s', async (mode, typed, expected) => {
    form.mode.set(mode);
    await fixture.whenStable();
    await type(typed);
    expect([element().value, form.value()]).toEqual([expected, expected]);
  });

  it('shows a number as the phone writes numbers, and answers it with a point', async () => {
    const write = vi.spyOn(Number.prototype, 'toLocaleString').mockReturnValue('0,5');
    form.mode.set('decimal-pad');
    form.value.set('483.33');
    await fixture.whenStable();
    expect(element().value).toBe('483,33');
    await type('1.5');
    expect([element().value, form.value()]).toEqual(['1,5', '1.5']);
    write.mockRestore();
  });

  it('floats its label while it has the focus or a value', async () => {
    expect(state()).toContain('empty');
    element().focus();
    await fixture.whenStable();
    expect(state()).toContain('focus');
    form.value.set('set meanwhile');
    await fixture.whenStable();
    expect(state()).toContain('focus');
    element().blur();
    await fixture.whenStable();
    expect(state()).toContain('filled');
    form.value.set(0);
    await fixture.whenStable();
    expect(state()).toContain('empty');
  });

  it('keeps what was typed when the caller does not answer, and takes what the caller sets next', async () => {
    form.feedsBack = false;
    await type('draft');
    form.disabled.set(true);
    await fixture.whenStable();
    expect(element().value).toBe('draft');
    form.value.set('scanned');
    await fixture.whenStable();
    expect(element().value).toBe('scanned');
  });

  it('is not left focused when it is disabled under the cursor, and then ignores taps', async () => {
    element().focus();
    form.disabled.set(true);
    await fixture.whenStable();
    expect(state()).toContain('empty');
    element().parentElement?.click();
    await fixture.whenStable();
    expect(state()).toContain('empty');
  });

  it.each([
    ['input', ['submit', 'Enter', 'a', 'paste']],
    ['textarea', ['submit', 'Enter', 'a']],
  ] as const)('reports keys and pastes of the %s once', async (inputType, expected) => {
    form.inputType.set(inputType);
    await fixture.whenStable();
    for (const key of ['Enter', 'a']) {
      element().dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
      element().dispatchEvent(new KeyboardEvent('keypress', { key, bubbles: true }));
    }
    element().dispatchEvent(new Event('paste', { bubbles: true }));
    expect(form.events).toEqual(expected);
  });
});
