import { TestBed } from '@angular/core/testing';
import { KitServicesFake } from '../testing/kit-services.fake';
import type { CustomParameter } from './custom-parameter';
import { LibValuePresenterComponent } from './lib-value-presenter.component';

describe('LibValuePresenterComponent', () => {
  const app = new KitServicesFake();
  app.texts = { 'moment.localized-formats.date-only': 'MMMM D, YYYY' };

  beforeEach(() => TestBed.configureTestingModule({ providers: [app.provide()] }));

  async function show(parameter: Partial<CustomParameter>): Promise<HTMLElement> {
    const fixture = TestBed.createComponent(LibValuePresenterComponent);
    fixture.componentRef.setInput('parameter', parameter);
    await fixture.whenStable();
    return fixture.nativeElement as HTMLElement;
  }

  it.each<[parameter: Partial<CustomParameter>, classes: string, lines: string[]]>([
    [{ field_type: 'ftstring', value: 5 }, 'ftstring value', ['5']],
    [{ field_type: 'ftdate', value: '2026-03-05T23:30:00Z' }, 'ftdate value', ['March 6, 2026']],
    [{ field_type: 'ftcheckbox', value: false }, 'ftcheckbox value', ['selectbox.options.no']],
    [{ field_type: 'ftselect', value: 'a' }, 'ftselect value', ['a']],
    [{ field_type: 'ftmultiselect', value: ['b', 'a'] }, 'ftmultiselect value', ['b', 'a']],
    [
      { field_type: 'ftselect_directory', value: ['7', '8'], value_names: { 7: 'Pump' } },
      'ftselect value',
      ['Pump'],
    ],
    [
      { field_type: 'ftmultiselect_directory', value: ['7', '', '8'], value_names: { 7: 'Pump', 8: null } },
      'ftmultiselect value',
      ['Pump', '8'],
    ],
  ])('shows %o', async (parameter, classes, lines) => {
    const block = (await show(parameter)).firstElementChild!;
    const texts = block.children.length > 0 ? Array.from(block.children) : [block];

    expect(Array.from(block.classList).sort()).toEqual(classes.split(' ').sort());
    expect(texts.map(({ textContent }) => textContent.trim())).toEqual(lines);
  });

  it('draws nothing without a value and keeps taps on links from its host', async () => {
    expect((await show({ field_type: 'ftmultiselect', value: [] })).children).toHaveLength(0);

    const element = await show({ field_type: 'ftstring', value: 'see https://example.test' });
    const taps: string[] = [];
    const host = document.createElement('div');
    host.append(element);
    host.addEventListener('click', ({ target }) => taps.push((target as Element).tagName));
    element.querySelector('a')!.click();
    element.querySelector<HTMLElement>('.value')!.click();
    expect(taps).toEqual(['DIV']);
  });
});
