import { TestBed } from '@angular/core/testing';
import { NO_SUCH_RECORD, type RecordAnswer } from '@app/core/records/record-answer';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { LibraryContent } from './library-content';

it('keeps what was read until something newer comes, and says why there is nothing', async () => {
  const loader = { during: (work: () => unknown) => work() };
  TestBed.configureTestingModule({ providers: [{ provide: LoaderProvider, useValue: loader }] });
  let answer: Promise<RecordAnswer<string>>;
  const content = TestBed.runInInjectionContext(() => new LibraryContent(() => answer));
  const load = async (next: RecordAnswer<string>) => {
    answer = Promise.resolve(next);
    await content.load();
    return [content.value(), content.absence()];
  };

  expect(await load(null)).toEqual([undefined, 'not-on-phone']);
  expect(await load(undefined)).toEqual([undefined, 'failed']);
  expect(await load('first')).toEqual(['first', undefined]);
  expect(await load(undefined)).toEqual(['first', undefined]);

  let answerLate!: (text: string) => void;
  answer = new Promise((resolve) => (answerLate = resolve));
  const slowLoad = content.load();
  await load('second');
  answerLate('first');
  await slowLoad;
  expect(content.value()).toBe('second');
  expect(await load(NO_SUCH_RECORD)).toEqual([undefined, 'missing']);
});
