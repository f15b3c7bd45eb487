import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { PickerFrameComponent } from '@app/components/picker-frame/picker-frame.component';
import { NetworkService } from '@app/core/network/network.service';
import { KitServicesFake } from '@kit/testing/kit-services.fake';
import { provideTranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';
import { OptionsModalComponent } from './options-modal.component';

describe('app-options-modal', () => {
  const COLOURS = ['Red', 'Dark red', 'Blue'].map((name) => ({ id: name.toLowerCase(), name }));
  let answers: unknown[];
  let fixture: ComponentFixture<OptionsModalComponent>;

  const open = async (inputs: Record<string, unknown>) => {
    answers = [];
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        new KitServicesFake().provide(),
        { provide: NetworkService, useValue: { onReconnect$: NEVER } },
      ],
    });
    fixture = TestBed.createComponent(OptionsModalComponent);
    const dismiss = (answer: unknown) => answers.push(answer);
    const modal = Object.assign(document.createElement('ion-modal'), { dismiss });
    modal.append(fixture.nativeElement as HTMLElement);
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await expectRows();
  };
  const rows = () => [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('button.row')];
  const expectRows = () => vi.waitFor(() => expect(rows().length).toBeGreaterThan(0));
  const tap = (text: string) => {
    rows()
      .find(({ textContent }) => textContent.trim() === text)!
      .click();
    return fixture.whenStable();
  };

  it('answers several in the order of choosing, also those that a search hides', async () => {
    await open({ options: COLOURS, selected: ['red', 'gone'], multiple: true });
    for (const colour of ['Blue', 'Red', 'Red']) await tap(colour);
    const frame = fixture.debugElement.query(By.directive(PickerFrameComponent));
    frame.triggerEventHandler('search', ' RED ');
    await vi.waitFor(() =>
      expect(rows().map(({ textContent }) => textContent.trim())).toEqual(['Red', 'Dark red']),
    );
    await tap('Dark red');
    frame.triggerEventHandler('choose');
    expect(answers).toEqual([['gone', 'blue', 'red', 'dark red']]);
  });

  it('answers one at a tap, which may stand for none, also where the options had to be fetched', async () => {
    const options = () => Promise.resolve([{ id: null, name: 'Any' }, ...COLOURS]);
    await open({ options, selected: [null] });
    expect(rows().map((row) => row.getAttribute('aria-checked'))).toEqual([
      'true',
      'false',
      'false',
      'false',
    ]);
    await tap('Any');
    await tap('Blue');
    expect(answers).toEqual([null, 'blue']);
  });
});
