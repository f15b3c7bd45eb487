import { TestBed } from '@angular/core/testing';
import type { FilterValue } from '@app/core/filters/filter-value';
import { FiltersValueObject } from '@app/core/filters/filters.value-object';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SignedInSession } from '@app/core/session/signed-in-session';
import { SettingsModel } from '@app/core/settings/settings.model';
import { ToastsService } from '@app/core/ui/toasts.service';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import type { EditedFilters } from '@app/modals/filters/filters-modal.component';
import { FiltersController } from '@app/modals/filters/filters.controller';
import { TranslateService } from '@ngx-translate/core';
import { NEVER } from 'rxjs';
import { EditFiltersUseCase } from './edit-filters.use-case';

describe('EditFiltersUseCase', () => {
  it('lets the agent take a reset back, but not the next one', async () => {
    localStorage.clear();
    let edited: EditedFilters | undefined;
    const undo: (() => void)[] = [];
    TestBed.configureTestingModule({
      providers: [
        { provide: CurrentUserProvider, useValue: { user: { id: 1 } } },
        { provide: SettingsModel, useValue: { accountSettings$: NEVER, getSetting: () => [] } },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
        { provide: FiltersController, useValue: { editTicketFilters: async () => edited } },
        {
          provide: ToastsService,
          useValue: {
            showActionCompleteToast: ({ buttons }: { buttons: { handler: () => void }[] }) =>
              undo.push(buttons[0].handler),
          },
        },
      ],
    });
    const repository = TestBed.inject(FiltersRepository);
    const execute = (answer?: EditedFilters) => {
      edited = answer;
      return TestBed.inject(EditFiltersUseCase).execute();
    };
    const overdue = (): FilterValue[] => {
      const filters = TestBed.inject(FiltersValueObject).values;
      filters.find(({ key }) => key === 'overdue')!.value = true;
      return filters;
    };

    expect(await execute()).toBe(false);
    await execute({ role: 'clear', filters: overdue() });
    expect(undo).toHaveLength(0);

    await execute({ role: 'apply', filters: overdue() });
    await execute({ role: 'clear', filters: overdue() });
    expect(repository.selectedCount()).toBe(0);
    undo[0]();
    expect(repository.selectedCount()).toBe(1);

    repository.resetFiltersValues();
    TestBed.inject(SignedInSession).renew();
    undo[0]();
    expect(repository.selectedCount()).toBe(0);
  });
});
