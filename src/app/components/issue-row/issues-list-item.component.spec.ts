import { signal } from '@angular/core';
import { type ComponentFixture, TestBed } from '@angular/core/testing';
import { DbService } from '@app/core/database/db.service';
import { CurrentUserProvider } from '@app/core/session/current-user.provider';
import { SettingsModel } from '@app/core/settings/settings.model';
import { VisibleIssueAttributesValueObject } from '@app/core/shared/visible-issue-attributes.value-object';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { KIT_BINDINGS } from '@app/kit-bindings';
import type { Issue } from '@app/models/issue';
import { issueFake } from '@app/models/issue.fake';
import type { VisibleIssueAttributes } from '@app/models/visible-issue-attributes';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { VisibilityService } from '@app/services/permissions/visibility.service';
import { provideIonicAngular } from '@ionic/angular/provide';
import type { CustomParameter } from '@kit/custom-parameters/custom-parameter';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { IssuesListItemComponent } from './issues-list-item.component';

const ME = { id: 7, name: 'Ann' };
const BEN = { id: 8, name: 'Ben' };

const full: Partial<Issue> = {
  address: 'Harbour St',
  company: { id: 1, name: 'Acme' },
  agreement: { id: 2, name: 'Contract 118' },
  maintenance_entity: { id: 3, name: 'Boiler room' },
  equipments: [{ id: 4, sequential_id: 40, display_name: 'Pump' }],
  equipments_total: 1,
  assignee: BEN,
};

describe('a ticket in a list', () => {
  let phone: ServerAndCopiesFake;
  let rights: string[];
  let blocks: string[];
  let fixture: ComponentFixture<IssuesListItemComponent>;
  let taps: number;

  beforeEach(async () => {
    [rights, taps] = [['show_address_on_issue_page'], 0];
    blocks = ['clients_active', 'agreements_active', 'maintenance_entities_active', 'equipments_active'];
    const { SelfAssigneeToggleUseCase } =
      await import('@app/modals/change-assignee/self-assignee-toggle.use-case');
    phone = new ServerAndCopiesFake();
    phone.providers.push(
      KIT_BINDINGS,
      provideIonicAngular(),
      provideTranslateService(),
      { provide: CurrentUserProvider, useValue: { user: ME, user$: of(ME) } },
      { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
      {
        provide: PermissionsService,
        useValue: { hasPermission: (action: string) => rights.includes(action) },
      },
      {
        provide: VisibilityService,
        useValue: { visibilityOf: (block: string) => signal(blocks.includes(block)) },
      },
      {
        provide: SelfAssigneeToggleUseCase,
        useValue: { execute: () => Promise.resolve(taps++) },
      },
    );
    await phone.start();
    const count = '{{count}} people';
    TestBed.inject(TranslateService).setTranslation('en', {
      'pages.issues.coexecutors-count': count,
      'pages.issues.observers-count': count,
      moment: { calendar: {} },
    });
    TestBed.inject(TranslateService).use('en');
  });

  const chosen = (codes: string[], parameters: string[] = []): VisibleIssueAttributes => ({
    default: codes.map((code) => ({ code, value: true, editable: true })),
    custom: parameters.map((code) => ({ code, name: code, value: true })),
  });

  async function open(fields: Partial<Issue>, visibleIssueAttributes?: VisibleIssueAttributes) {
    fixture = TestBed.createComponent(IssuesListItemComponent);
    fixture.componentRef.setInput('issue', issueFake(3, fields));
    fixture.componentRef.setInput('activitySource', 'mobile_table');
    fixture.componentRef.setInput('visibleIssueAttributes', visibleIssueAttributes);
    await fixture.whenStable();
  }

  const host = () => fixture.nativeElement as HTMLElement;
  const texts = (selector: string) =>
    [...host().querySelectorAll(selector)].map(({ innerHTML }) =>
      innerHTML
        .replace(/<[^>]*>|\s+/g, ' ')
        .replace(/ +/g, ' ')
        .trim(),
    );
  /** What stands between the title and the footer. */
  const rows = () => texts(':scope > :is(.row:not(.title), .labelled, app-equipments-presenter)');
  const button = (selector: string) => host().querySelector<HTMLElement>(`${selector} button`);
  async function tap(selector: string) {
    button(selector)!.click();
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  }

  it('shows what the agent chose, as far as the account and the agent’s rights allow', async () => {
    const defaults = TestBed.inject(VisibleIssueAttributesValueObject).values;
    await open(full, defaults);
    expect(rows()).toEqual([
      ...['Harbour St', 'Acme', 'Contract 118', 'Boiler room', 'attributes.equipments 1', 'Ben'],
    ]);
    await open({}, defaults);
    expect(rows()).toEqual(['modals.client.without-company', 'modals.employees.without-assignee']);
    await open(full);
    expect(rows()).toEqual([]);

    [rights, blocks] = [[], []];
    await open(full, defaults);
    expect(rows()).toEqual(['Ben']);
  });

  it('names one person and counts several', async () => {
    const attributes = chosen(['coexecutors', 'observers', 'author', 'type']);
    const heating = { id: 5, name: 'Heating' };
    await open({ coexecutors: [{ user: BEN, group: heating }], contact_observers: [ME] }, attributes);
    expect(rows()).toEqual(['pages.issue-card.type Repair', 'Heating \\ Ben', 'Ann']);
    const crowd = { coexecutors: [{ user: ME }, { user: BEN }], observers: [ME, BEN] };
    await open({ ...crowd, observer_groups: [heating], author: ME }, attributes);
    expect(rows().slice(1)).toEqual(['2 people', '3 people', 'pages.issue-card.author Ann']);
  });

  it('shows the chosen dates that mean something', async () => {
    const attributes = chosen(['planned_execution_in_hours', 'seconds_to_deadline', 'delayed_to']);
    const { status } = issueFake(3);
    await open({ seconds_to_deadline: -5, planned_execution_in_hours: 0 }, attributes);
    expect(texts('.dates .labelled')).toEqual([
      expect.stringContaining('pages.issue-card.seconds-to-deadline'),
    ]);
    await open({ seconds_to_deadline: 60, status: { ...status, keep_deadline: false } }, attributes);
    expect(rows()).toEqual([]);
  });

  it('shows the custom parameters that the account has for lists and for the ticket’s type', async () => {
    const setting = (code: string, employeeVisibility: string[], issueTypeIds = [1]) => ({
      ...{ code, name: code, sequentialId: 1, employeeVisibility, issueTypeIds },
    });
    TestBed.inject(DbService).saveAccountSettings({
      issue_parameters: [
        setting('phone', ['issues_list']),
        setting('passes', ['issues_list']),
        setting('hidden', ['issue_page']),
        setting('other type', ['issues_list'], [2]),
        setting('lacking', ['issues_list']),
      ],
    });
    TestBed.inject(SettingsModel).emitCachedAccountSettings();
    const parameter = (code: string, value: unknown, field_type = 'ftstring') =>
      ({ code, name: code, value, field_type }) as CustomParameter;
    const parameters = [
      parameter('phone', '112'),
      parameter('passes', [], 'ftmultiselect'),
      parameter('hidden', 'x'),
      parameter('other type', 'x'),
    ];
    const codes = ['passes', 'lacking', 'phone', 'hidden', 'other type'];
    await open({ parameters }, chosen([], codes));
    expect(rows()).toEqual(['passes defaults.not-mentioned', 'phone 112']);
  });

  it('loads the equipment once, when it is asked for', async () => {
    phone.answer = full.equipments;
    phone.isFailing = true;
    await open(full, chosen(['equipment']));
    await tap('app-equipments-presenter');
    expect(texts('lib-equipment-item')).toEqual([]);
    phone.isFailing = false;
    for (const shown of [['Pump'], [], ['Pump']]) {
      await tap('app-equipments-presenter');
      expect(texts('lib-equipment-item')).toEqual(shown);
    }
    expect(phone.requests).toHaveLength(2);
  });

  it('shows no equipment that the ticket has had before', async () => {
    phone.answer = full.equipments;
    await open(full, chosen(['equipment']));
    await tap('app-equipments-presenter');
    const fan = { id: 5, sequential_id: 50, display_name: 'Fan' };
    phone.answer = [fan];
    fixture.componentRef.setInput('issue', issueFake(3, { ...full, equipments: [fan] }));
    await fixture.whenStable();
    expect(texts('lib-equipment-item')).toEqual([]);
    await tap('app-equipments-presenter');
    expect(texts('lib-equipment-item')).toEqual(['Fan']);
  });

  it.each<[string, Partial<Issue>, string[], string | null]>([
    ['nobody without rights', {}, [], null],
    ['an agent who may take it', {}, ['set_self_as_assignee'], ''],
    ['no co-executor', { coexecutors: [{ user: ME }] }, ['update_assignee'], null],
    ['its assignee', { assignee: ME }, ['update_assignee'], 'active'],
    ['its assignee, who may not hand it on', { assignee: ME }, [], 'active muted'],
  ])('offers to take the ticket to %s', async (_, fields, allowed, look) => {
    rights = allowed;
    await open(fields);
    const offer = button('app-self-assign-issue');
    expect(offer && offer.className).toBe(look);
    if (!offer) return;
    await tap('app-self-assign-issue');
    expect(taps).toBe(look === 'active muted' ? 0 : 1);
    await phone.offline(() => tap('app-self-assign-issue'));
    expect(phone.offlineToasts).toBe(look === 'active muted' ? 0 : 1);
  });

  it('lets the agent follow the ticket, and an observer leave the decision to the server', async () => {
    rights = ['set_self_as_observer'];
    await open({});
    phone.answer = issueFake(3, { observers_ids: [7] });
    await tap('app-self-observe-issue');
    rights = [];
    await open({ observers_ids: [7] });
    expect(button('app-self-observe-issue')?.className).toBe('active muted');
    await tap('app-self-observe-issue');
    expect(phone.requests.map(({ verb }) => verb)).toEqual(['post', 'delete']);
  });
});
