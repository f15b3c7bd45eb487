import { TestBed } from '@angular/core/testing';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import { NetworkService } from '@app/core/network/network.service';
import { AlertService } from '@app/core/ui/alert.service';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { OpenScreen } from '@app/core/ui/open-screen';
import type { Issue } from '@app/models/issue';
import { issueFake } from '@app/models/issue.fake';
import type { CustomParameter, CustomParameterFieldType } from '@kit/custom-parameters/custom-parameter';
import { TranslateService } from '@ngx-translate/core';
import { RecordsToEdit } from './records-to-edit';
import { ShownRecord } from './shown-record';

describe('RecordsToEdit', () => {
  let onServer: Issue | undefined;
  let answer: string | undefined;
  let questions: number;
  let screen: AbortController;
  let shown: ShownRecord<'issue'>;
  let records: RecordsToEdit;

  beforeEach(async () => {
    [onServer, answer, questions, screen] = [issueFake(3), undefined, 0, new AbortController()];
    const asksWhich = () => Promise.resolve((questions++, answer));
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: { asksWhich } },
        { provide: ErrorTrackerService, useValue: {} },
        { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
        { provide: NetworkService, useValue: { hasConnection: () => true } },
        { provide: OpenScreen, useValue: { signal: screen.signal } },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
      ],
    });
    records = TestBed.inject(RecordsToEdit);
    const load = () => Promise.resolve({ value: onServer, isCopy: false });
    shown = TestBed.runInInjectionContext(() => new ShownRecord('issue', load));
    await shown.open(3);
  });

  /** What is sent when a colleague has changed `opened` to `theirs` while the agent made `edited` of it. */
  const sent = <T>(opened: T, theirs: T, edited: T) =>
    records.ownChanges(shown, () => ({ value: theirs }), { value: opened }, { value: edited });

  const openNextEditor = () =>
    Object.assign(TestBed.inject(OpenScreen), { signal: new AbortController().signal });

  it.each<[string, unknown, unknown, unknown, unknown]>([
    ['adds to a list', [1, 2], [2, 3], [1, 2, 4], [2, 3, 4]],
    ['takes out of a list', [1, 2], [1, 2, 3], [2], [2, 3]],
    ['does the same as the colleague', [1], [1, 2], [1, 2], [1, 2]],
    ['leaves a list alone', [1, 2], [3], ['1', '2'], [3]],
    ['chooses another value', 1, 2, 3, 3],
    ['leaves a value alone', 1, 2, 1, 2],
    ['empties a value', 1, 2, -1, -1],
    ['begins a list', null, 'a', ['b'], ['a', 'b']],
  ])('undoes nothing of a colleague when the agent %s', async (_, opened, theirs, edited, expected) => {
    expect(await sent(opened, theirs, edited)).toEqual({ value: expected });
  });

  it('lets the agent go on from what the server has when the answer to it got lost', async () => {
    await sent([1], [1, 2], [1, 3]);
    expect(await sent([1], [1, 2, 3], [1])).toEqual({ value: [1, 2] });
    expect(await sent([1], [1, 2], [1, 3])).toEqual({ value: [1, 2, 3] });
    // An empty list can come as nothing.
    await sent<number[] | null>([1], [1], []);
    expect(await sent<number[] | null>([1], null, [1])).toEqual({ value: [1] });
    // In the next editor it is a colleague's choice.
    await sent([1], [1], [1, 3]);
    openNextEditor();
    expect(await sent([1], [1, 3], [1, 4])).toEqual({ value: [1, 3, 4] });

    const text = (theirs: string, edited: string) => records.ownText(shown, () => theirs, 'Old', edited);
    expect(await text('Old', 'Mine')).toBe('Mine');
    expect(await text('Mine', 'Mine, longer')).toBe('Mine, longer');
    // That try has not arrived.
    expect(await text('Mine', 'Mine, longer')).toBe('Mine, longer');
    // The server may write the tags in its own way.
    expect(await text('Theirs<br><br>Mine, longer', 'Old')).toBe('Theirs<br /><br />Old');

    openNextEditor();
    const both = 'Theirs<br /><br />Mine';
    const shortened = () => records.ownText(shown, () => both, both, 'Mine');
    expect([await shortened(), await shortened()]).toEqual(['Mine', 'Mine']);
    expect(questions).toBe(0);
  });

  it('sends nothing without the latest version, or after the agent has left', async () => {
    onServer = undefined;
    expect(await sent([1], [1], [2])).toBeNull();
    onServer = issueFake(3);
    screen.abort();
    expect(await sent([1], [1], [2])).toBeNull();
  });

  it.each<[string, string | undefined, string | null, number]>([
    ['Old', undefined, 'Mine', 0],
    ['Mine', undefined, 'Mine', 0],
    ['<div>O<b>ld</b>&nbsp;</div>', undefined, 'Mine', 0],
    ['Old<img src="plan.png">', 'both', 'Old<img src="plan.png"><br /><br />Mine', 1],
    ['<s>Old</s>', 'both', '<s>Old</s><br /><br />Mine', 1],
    ['<a href="/plans/4">Old</a>', 'both', '<a href="/plans/4">Old</a><br /><br />Mine', 1],
    ['Theirs<p hidden>', 'both', 'Theirs<p hidden=""></p><br /><br />Mine', 1],
    ['Theirs', undefined, null, 1],
    ['Theirs', 'mine', 'Mine', 1],
    ['Theirs', 'both', 'Theirs<br /><br />Mine', 1],
  ])('leaves it to the agent what becomes of the text "%s": %s', async (theirs, choice, expected, asked) => {
    answer = choice;
    expect(await records.ownText(shown, () => theirs, 'Old', 'Old')).toBe(theirs);
    const text = records.ownText(shown, () => theirs, 'Old', 'Mine');
    expect([await text, questions]).toEqual([expected, asked]);
  });

  it.each<[CustomParameterFieldType, unknown, unknown, unknown, unknown]>([
    ['ftmultiselect', ['a'], ['a', 'b'], ['a', 'c'], ['a', 'b', 'c']],
    ['ftmultiselect_directory', ['a'], null, ['a', 'c'], ['c']],
    ['fttext', null, 'Theirs', 'Mine', 'Theirs<br /><br />Mine'],
    ['ftstring', 'Old', 'Theirs', 'Mine', 'Mine'],
  ])(
    'keeps what a colleague has added to a parameter (%s)',
    async (type, opened, theirs, edited, expected) => {
      answer = 'both';
      const parameter = { code: 'x', field_type: type, value: opened } as CustomParameter;
      onServer = issueFake(3, { parameters: [{ ...parameter, value: theirs }] });
      expect(await records.ownParameter(shown, parameter, { x: edited })).toEqual({ x: expected });
    },
  );
});
