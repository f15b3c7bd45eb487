import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { EventsFiltersModel } from './events-filters.model';

it('keeps the known ones of the chosen filters, and asks for everything when the stored choice is odd', () => {
  TestBed.configureTestingModule({
    providers: [{ provide: TranslateService, useValue: { instant: (key: string) => key } }],
  });
  const model = TestBed.inject(EventsFiltersModel);
  model.saveSelectedFilters([3, 1, 7]);
  expect(localStorage.getItem('eventsSelectedFilters')).toBe('[1,3]');
  expect(model.getRequestFilters()).toEqual({ unread: true, completed: true });

  for (const stored of ['', '{"1": 2}', '[']) {
    localStorage.setItem('eventsSelectedFilters', stored);
    expect(model.getRequestFilters()).toEqual({});
  }
});
