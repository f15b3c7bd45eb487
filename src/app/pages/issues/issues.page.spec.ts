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
import { NEVER, of } from 'rxjs';
import { IssuesListViewModel } from './issues-list.view-model';
import { IssuesPage } from './issues.page';

const restoreUserVisibleAttributes = vi.fn();
const clearFiltersValues = vi.fn();

beforeEach(() => {
  clearFiltersValues.mockClear();
  const unused = [
    CreateIssueUseCase,
    EventsStateService,
    LoaderProvider,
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
          filters$: NEVER,
          restoreUserFilters: () => undefined,
          clearFiltersValues,
        },
      },
      {
        provide: IssuesListViewModel,
        useValue: {
          openPages: new Set(),
          visibleIssueAttributes$: NEVER,
          reloadIssues: () => Promise.resolve(),
        },
      },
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

it('keeps the filters for the page below that the menu has left open', () => {
  const [below, above] = [TestBed.createComponent(IssuesPage), TestBed.createComponent(IssuesPage)];
  above.destroy();
  expect(clearFiltersValues).not.toHaveBeenCalled();
  below.destroy();
  expect(clearFiltersValues).toHaveBeenCalledOnce();
});
