import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { KitServicesFake } from '../testing/kit-services.fake';
import { LibActionWidgetComponent } from './lib-action-widget.component';
import { LibAutosizableTextareaComponent } from './lib-autosizable-textarea.component';
import { LibCheckboxComponent } from './lib-checkbox.component';
import { LibSelectFieldComponent } from './lib-select-field.component';
import { LibTimeInputComponent, type TimeInputValue } from './lib-time-input.component';
import { LibToggleComponent } from './lib-toggle.component';

@Component({
  imports: [
    LibActionWidgetComponent,
    LibAutosizableTextareaComponent,
    LibCheckboxComponent,
    LibSelectFieldComponent,
    LibTimeInputComponent,
    LibToggleComponent,
  ],
  template: `
    <lib-checkbox checked disabled (toggle)="log('checkbox', $event)" />
    <lib-toggle [checked]="on()" (toggle)="log('toggle', $event)" />
    <lib-time-input [value]="time()" (valueChange)="log('time', $event)" />
    <lib-autosizable-textarea withScanButton value="typed" (valueChanged)="log('text', $event)" />
    <lib-select-field [canChange]="false" (click)="log('field')" (resetValue)="log('reset')" />
    <lib-action-widget
      title="Responsible"
      isContainerClickable
      [actionActive]="on()"
      (actionClicked)="log('primary')"
      (secondaryActionClicked)="log('secondary')"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FormComponent {
  readonly on = signal(true);
  readonly time = signal<TimeInputValue>({ minutes: 20 });
  readonly events: unknown[][] = [];

  log(...event: unknown[]): void {
    this.events.push(event);
  }
}

describe('Form controls', () => {
  let fixture: ComponentFixture<FormComponent>;
  let form: FormComponent;
  const app = new KitServicesFake();

  const find = (selector: string) => {
    const element = (fixture.nativeElement as HTMLElement).querySelector<HTMLInputElement>(selector);
    if (!element) throw new Error(`No ${selector}`);
    return element;
  };
  const tap = (selector: string, event = 'click') =>
    find(selector).dispatchEvent(new MouseEvent(event, { bubbles: true, cancelable: true }));

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: app.provide() });
    fixture = TestBed.createComponent(FormComponent);
    form = fixture.componentInstance;
    await fixture.whenStable();
  });

  it('ask for the other value and show only what they are given', async () => {
    tap('lib-checkbox');
    tap('lib-toggle', 'mousedown');
    tap('lib-toggle', 'mousedown');
    await fixture.whenStable();
    expect(form.events).toEqual([
      ['checkbox', false],
      ['toggle', false],
      ['toggle', false],
    ]);
    expect(find('lib-checkbox').ariaChecked ?? find('lib-checkbox').getAttribute('aria-checked')).toBe(
      'true',
    );
  });

  it('read hours and minutes, each beside the other as the caller has it', async () => {
    const [hours, minutes] = find('lib-time-input').querySelectorAll('input');
    expect([hours.value, minutes.value]).toEqual(['', '20']);
    const type = (element: HTMLInputElement, value: string) => {
      element.value = value;
      element.dispatchEvent(new Event('input', { bubbles: true }));
    };
    type(minutes, '75');
    type(hours, '');
    form.time.set({ hours: 9, minutes: 9 });
    await fixture.whenStable();
    expect([hours.value, minutes.value]).toEqual(['', '75']);
    expect(form.events).toEqual([
      ['time', { hours: undefined, minutes: 75 }],
      ['time', { hours: 0, minutes: 20 }],
    ]);
  });

  it('know the hours when the minutes come at once', () => {
    form.log = (_, time) => form.time.set(time as TimeInputValue);
    const texts = ['1', '30'];
    for (const [i, input] of find('lib-time-input').querySelectorAll('input').entries()) {
      input.value = texts[i];
      input.dispatchEvent(new Event('input', { bubbles: true }));
    }
    expect(form.time()).toEqual({ hours: 1, minutes: 30 });
  });

  it('replace the text by a scan, also by an empty one, but not by a cancelled one', async () => {
    for (const scanned of [undefined, '', 'A-17']) {
      app.scanned = scanned;
      tap('lib-scanner-button lib-icon-button');
      await fixture.whenStable();
    }
    expect(form.events).toEqual([
      ['text', ''],
      ['text', 'A-17'],
    ]);
    expect(find('lib-autosizable-textarea textarea').value).toBe('A-17');
  });

  it('keep the taps on their own buttons from the field around them', async () => {
    tap('lib-select-field .reset');
    tap('lib-select-field .row');
    tap('lib-action-widget lib-field-title');
    tap('lib-action-widget lib-icon-button');
    tap('lib-action-widget .secondary');
    form.on.set(false);
    await fixture.whenStable();
    tap('lib-action-widget lib-icon-button');
    expect(form.events).toEqual([['reset'], ['field'], ['primary'], ['primary'], ['secondary']]);
  });
});
