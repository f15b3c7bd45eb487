import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { VoidValueAlert } from './void-value-alert';
import type { CustomParameter, CustomParameterFieldType } from '@kit/custom-parameters/custom-parameter';
import { LibInputFieldComponent } from '@kit/fields/lib-input-field.component';
import { LibScannerButtonComponent } from '@kit/fields/lib-scanner-button.component';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { CustomParameterModalComponent } from './custom-parameter-modal.component';

const NOT_SPECIFIED = 'defaults.not-mentioned-brackets';

describe('CustomParameterModalComponent', () => {
  const alerts = vi.fn(() => Promise.resolve());
  let answers: unknown[];
  let fixture: ComponentFixture<CustomParameterModalComponent>;

  async function open(fieldType: CustomParameterFieldType, more: Partial<CustomParameter> = {}) {
    answers = [];
    alerts.mockClear();
    TestBed.resetTestingModule().configureTestingModule({
      providers: [
        provideTranslateService(),
        new KitServicesFake().provide(),
        { provide: VoidValueAlert, useValue: { show: alerts } },
      ],
    });
    fixture = TestBed.createComponent(CustomParameterModalComponent);
    const modal = document.createElement('ion-modal');
    Object.assign(modal, { dismiss: (answer: unknown) => answers.push(answer) });
    modal.append(fixture.nativeElement as HTMLElement);
    fixture.componentRef.setInput('selectedParameter', {
      ...{ code: 'x', name: 'X', field_type: fieldType, field_type_values: ['Pump', 'Belt (B.2)', 'Motor'] },
      ...more,
    });
    await fixture.whenStable();
  }

  const all = (selector: string) => [
    ...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(selector),
  ];
  const options = (selector = '.row') => all(selector).map(({ textContent }) => textContent.trim());
  const tap = async (text: string) => {
    all('.row, lib-simple-button')
      .find(({ textContent }) => textContent.trim() === text)!
      .click();
    await fixture.whenStable();
  };
  const type = async (text: string) => {
    fixture.debugElement.query(By.directive(LibInputFieldComponent)).triggerEventHandler('valueChange', text);
    await fixture.whenStable();
  };

  it('answers one option at a tap; the first one stands for no value', async () => {
    const parameter = { value: '', field_type_values: ['Pump'] };
    await open('ftselect', parameter);
    await open('ftselect', parameter);
    expect([options(), options('[aria-checked=true]')]).toEqual([[NOT_SPECIFIED, 'Pump'], [NOT_SPECIFIED]]);
    await tap('Pump');
    await tap(NOT_SPECIFIED);
    expect(answers).toEqual([{ x: 'Pump' }, { x: '' }]);

    await open('ftselect', { ...parameter, required: true });
    await tap(NOT_SPECIFIED);
    expect([answers, alerts.mock.calls.length]).toEqual([[], 1]);
  });

  it('answers several options in the order of choosing, without those that are gone', async () => {
    await open('ftmultiselect', { value: ['Gone', 'Motor'], required: true });
    for (const option of ['Belt (B.2)', 'Motor', 'Pump']) await tap(option);
    await tap('button.select');
    expect(answers).toEqual([{ x: ['Belt (B.2)', 'Pump'] }]);

    await open('ftmultiselect', { value: ['Gone'], required: true });
    await tap('button.select');
    expect([answers, alerts.mock.calls.length]).toEqual([[], 1]);
  });

  it('answers a formatted text with all its tags unless somebody has changed it', async () => {
    const value = '<font>Pump</font> 4';
    await open('fttext', { value });
    for (const text of ['Pump 4', 'Pump 5']) {
      await type(text);
      await tap('button.select');
    }
    expect(answers).toEqual([{ x: value }, { x: 'Pump 5' }]);
  });

  it('finds options by any part of their text, typed or scanned', async () => {
    await open('ftmultiselect', { value: [''] });
    expect(options('[aria-checked=true]')).toEqual([]);
    await type('(b.');
    expect(options()).toEqual(['Belt (B.2)']);
    const scanner = fixture.debugElement.query(By.directive(LibScannerButtonComponent));
    scanner.triggerEventHandler('onScanComplete', 'valve');
    await fixture.whenStable();
    expect([options(), all('app-empty-notice').length]).toEqual([[], 1]);
  });

  it('answers yes and no at once', async () => {
    await open('ftcheckbox', { value: false, required: true });
    expect(options('[aria-checked=true]')).toEqual(['selectbox.options.no']);
    await tap('selectbox.options.yes');
    await tap('selectbox.options.no');
    expect(answers).toEqual([{ x: true }, { x: false }]);
  });

  it.each([
    ['ftstring', null],
    ['ftstring', ''],
    ['fttext', '<p>&nbsp;</p>'],
  ] as const)('wants a text in a required %s that holds %o', async (fieldType, value) => {
    await open(fieldType, { value, required: true });
    await tap('button.select');
    expect([answers, alerts.mock.calls.length]).toEqual([[], 1]);
    await type('Valve 7');
    await tap('button.select');
    expect(answers).toEqual([{ x: 'Valve 7' }]);
  });
});
