import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { StatusBarInitializer } from '@app/core/device/status-bar-initializer';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SettingsModel } from '@app/core/settings/settings.model';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { FiltersRepository } from '@app/data/repositories/filters.repository';
import { VisibleIssueAttributesRepository } from '@app/data/repositories/visible-issue-attributes.repository';
import { CreateIssueUseCase } from '@app/modals/issues/create-form/create-issue.use-case';
import { EventsStateService } from '@app/services/notifications/events-state.service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { SplashScreenService } from '@app/services/start/splash-screen.service';
import { NavController } from '@ionic/angular/nav-controller';
import { BehaviorSubject, NEVER, of } from 'rxjs';
import { IssuesListViewModel } from './issues-list.view-model';
import { IssuesPage } from './issues.page';

const restoreUserVisibleAttributes = vi.fn();
const clearFiltersValues = vi.fn();
const applyFilters = vi.fn();
let filters$: BehaviorSubject<string>;

beforeEach(() => {
  clearFiltersValues.mockClear();
  filters$ = new BehaviorSubject('');
  const unused = [
    CreateIssueUseCase,
    EventsStateService,
    NavController,
    PermissionsService,
    StatusBarInitializer,
  ].map((provide) => ({ provide, useValue: {} }));
  TestBed.configureTestingModule({
    providers: [
      ...unused,
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({}) } } },
      { provide: CurrentUserProvider, useValue: { user$: of(undefined) } },
      {
        provide: FiltersRepository,
        useValue: {
          filters$,
          presentedForRequestValue: () => filters$.value,
          restoreUserFilters: () => undefined,
          clearFiltersValues,
        },
      },
      {
        provide: IssuesListViewModel,
        useValue: {
          applyFilters,
          openPages: new Set(),
          visibleIssueAttributes$: NEVER,
          reloadIssues: () => Promise.resolve(),
        },
      },
      { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
      { provide: SettingsModel, useValue: { accountSettings$: of({ locale: 'en' }) } },
      { provide: SplashScreenService, useValue: { hide: () => new Promise(() => undefined) } },
      { provide: VisibleIssueAttributesRepository, useValue: { restoreUserVisibleAttributes } },
    ],
  });
  TestBed.overrideComponent(IssuesPage, { set: { imports: [], template: '', hostDirectives: [] } });
});

it('shows what the agent chose to see, also where the account has no parameters of its own', () => {
  TestBed.createComponent(IssuesPage);
  expect(restoreUserVisibleAttributes).toHaveBeenCalled();
});

it('shares the filters with the page below that the menu has left open', () => {
  const [below, above] = [TestBed.createComponent(IssuesPage), TestBed.createComponent(IssuesPage)];
  filters$.next('');
  expect(applyFilters).not.toHaveBeenCalled();
  filters$.next('overdue');
  expect(applyFilters).toHaveBeenCalledTimes(2);
  above.destroy();
  expect(clearFiltersValues).not.toHaveBeenCalled();
  below.destroy();
  expect(clearFiltersValues).toHaveBeenCalledOnce();
});
