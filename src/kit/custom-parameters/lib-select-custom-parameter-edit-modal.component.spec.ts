import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { ModalController } from '@ionic/angular/modal-controller';
import { LibHeaderWithSearchComponent } from '../headers/lib-header-with-search.component';
import { KitServicesFake } from '../testing/kit-services.fake';
import type { CustomParameter } from './custom-parameter';
import { LibSelectCustomParameterEditModalComponent } from './lib-select-custom-parameter-edit-modal.component';

const OPTIONS = ['Cable', 'Pump', 'LAB', 'Door', 'Lamp'];

describe('LibSelectCustomParameterEditModalComponent', () => {
  const app = new KitServicesFake();
  let answers: unknown[];
  let fixture: ComponentFixture<LibSelectCustomParameterEditModalComponent>;

  async function open(parameter: Partial<CustomParameter>): Promise<void> {
    answers = [];
    const modalController = { dismiss: (answer: unknown) => Promise.resolve(answers.push(answer)) };
    TestBed.configureTestingModule({
      providers: [app.provide(), { provide: ModalController, useValue: modalController }],
    });
    fixture = TestBed.createComponent(LibSelectCustomParameterEditModalComponent);
    fixture.componentRef.setInput('selectedParameter', {
      code: 'place',
      field_type_values: OPTIONS,
      ...parameter,
    });
    await fixture.whenStable();
  }

  const all = (selector: string) =>
    Array.from((fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(selector));
  const texts = (selector: string) => all(selector).map(({ textContent }) => textContent.trim());
  const tap = async (text: string) => {
    all('lib-select-option, lib-simple-button')
      .find(({ textContent }) => textContent.trim() === text)!
      .click();
    await fixture.whenStable();
  };
  const search = async (text: string) => {
    fixture.debugElement
      .query(By.directive(LibHeaderWithSearchComponent))
      .triggerEventHandler('search', text);
    await fixture.whenStable();
  };

  it('closes with the tapped option, or with none unless one is required', async () => {
    await open({ field_type: 'ftselect', value: 'Pump' });
    await tap('Pump');
    await tap('button.clear');
    expect(answers).toEqual([{ place: 'Pump' }, { place: null }]);

    TestBed.resetTestingModule();
    await open({ field_type: 'ftselect', required: true });
    expect(texts('lib-simple-button')).toEqual([]);
  });

  it('answers any number of options in the order of choosing, without those no longer offered', async () => {
    await open({ field_type: 'ftmultiselect', value: ['Gone', 'Lamp', 'Pump'] });
    await tap('Lamp');
    await tap('Cable');
    await tap('button.select');
    expect(answers).toEqual([{ place: ['Pump', 'Cable'] }]);
  });

  it('chooses and clears also what the search hides, and refuses an empty choice where one is required', async () => {
    await open({ field_type: 'ftmultiselect', required: true, value: ['Pump'] });
    await search('ab');
    expect(texts('lib-select-option')).toEqual(['Cable', 'LAB']);
    await tap('button.select-all');
    expect(all('.select-all.all-checked')).toHaveLength(1);
    await tap('button.select');
    await tap('button.select-all');
    await tap('button.select');
    expect(answers).toEqual([{ place: OPTIONS }]);
    expect(app.errorToasts).toEqual(['modals.custom-parameter.empty-parameter-restriction']);

    await search('nowhere');
    expect(texts('.nothing-found')).toEqual(['defaults.nothing-found']);
    expect(texts('lib-simple-button')).toEqual(['button.select']);
  });
});
