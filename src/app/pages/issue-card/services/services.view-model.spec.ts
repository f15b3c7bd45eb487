import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { ActionsPopoverController } from '@app/components/actions-popover/actions-popover.controller';
import { RecordChanges } from '@app/core/records/record-changes';
import { AlertService } from '@app/core/ui/alert.service';
import { EventsBus } from '@app/core/ui/events-bus';
import { LoaderProvider } from '@app/core/ui/loader.provider';
import { ModalPages } from '@app/core/ui/modal-pages';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { ServicesRepository } from '@app/data/repositories/services.repository';
import { issueFake } from '@app/models/issue.fake';
import type { IssueServiceBody } from '@app/models/issue-service';
import { PermissionsService } from '@app/services/permissions/permissions.service';
import { ServiceLineActions } from './service-line.actions';
import { ServicesTab, ServicesViewModel } from './services.view-model';

const TICKET = 7;

const line = (number: number, total: number, name = `Work ${number}`) => ({
  ...{ sequential_id: number, issue_sequential_id: TICKET, quantity: 1, discount: 0, nds: 20, comment: '' },
  ...{ total, total_nds: 0.005, unit: 'h', can_edit_service: true },
  service: { id: number + 50, name, price: total, nds: 20, unit: 'h' },
});

describe('the lines of a ticket', () => {
  let server: ServerAndCopiesFake;
  let vm: ServicesViewModel;
  let forms: object[];
  const body = {} as IssueServiceBody;
  const repository = () => TestBed.inject(ServicesRepository);
  const names = () => vm.services.items().map(({ service }) => service.name);

  /** Opens the page anew, on the same phone. */
  const open = async (servicesCount: number) => {
    const ticket = issueFake(TICKET, { services_count: servicesCount, can_show_documents_list: false });
    TestBed.inject(RecordChanges).loaded('issue', ticket);
    vm = TestBed.runInInjectionContext(() => new ServicesViewModel());
    await vm.fetchFirstPage();
  };

  beforeEach(async () => {
    server = new ServerAndCopiesFake();
    forms = [];
    server.providers.push(
      { provide: ServicesViewModel, useFactory: () => vm },
      { provide: ActionsPopoverController, useValue: {} },
      { provide: AlertService, useValue: {} },
      { provide: LoaderProvider, useValue: { during: (work: () => unknown) => work() } },
      { provide: ModalPages, useValue: { show: (_: unknown, inputs: object) => forms.push(inputs) } },
      { provide: PermissionsService, useValue: { hasPermission: () => true } },
      {
        provide: ActivatedRoute,
        useValue: { snapshot: { paramMap: convertToParamMap({ id: `${TICKET}` }) } },
      },
    );
    await server.start();
    server.answer = [line(1, 0.1), line(2, 0.2)];
    await open(2);
  });

  it('follow what the server agreed to, with their totals, and outdate the card', async () => {
    let outdated = 0;
    TestBed.inject(EventsBus).subscribe('outdated:issue_item', () => outdated++);
    expect([vm.total(), vm.totalNds()]).toEqual([0.3, 0.01]);
    // The answer to a change may leave out whose line it is.
    server.answer = { ...line(3, 5), issue_sequential_id: undefined };
    await repository().createIssueService(TICKET, body);
    server.answer = line(1, 10, 'Changed');
    await repository().updateIssueService(TICKET, 1, body);
    server.answer = { status: 'success' };
    await repository().deleteIssueService(TICKET, 2);
    expect([names(), vm.total(), outdated]).toEqual([['Changed', 'Work 3'], 15, 3]);

    server.answer = { errors: { quantity: ['Too many'] } };
    expect(await repository().createIssueService(TICKET, body)).toMatchObject({
      reasons: { quantity: ['Too many'] },
    });
    await repository().deleteIssueService(TICKET, 1);
    await server.offline(() => open(2));
    expect([names(), vm.services.showsStoredCopy()]).toEqual([['Changed', 'Work 3'], true]);
  });

  it('stay after a failure, and are never taken for none', async () => {
    server.isFailing = true;
    await vm.reload();
    expect([names().length, vm.services.hasFailed()]).toEqual([2, true]);
    await open(2);
    expect([vm.services.isEmpty(), vm.services.hasFailed()]).toEqual([false, true]);
  });

  it('open their form only once their ticket is known', async () => {
    TestBed.inject(RecordChanges).removed('issue', issueFake(TICKET).id);
    server.isFailing = true;
    vm = TestBed.runInInjectionContext(() => new ServicesViewModel());
    const actions = TestBed.runInInjectionContext(() => new ServiceLineActions());
    await actions.openForm(1);
    expect(forms).toEqual([]);
    server.isFailing = false;
    server.answer = issueFake(TICKET);
    await actions.openForm(1);
    expect(forms).toMatchObject([{ issue: { sequential_id: TICKET }, serviceSequentialId: 1 }]);
  });

  it('have a tab for what was written off as soon as the ticket tells of it, and look again what failed', async () => {
    TestBed.inject(RecordChanges).removed('issue', issueFake(TICKET).id);
    await server.offline(async () => {
      vm = TestBed.runInInjectionContext(() => new ServicesViewModel());
      await vm.fetchFirstPage();
      vm.selectTab(ServicesTab.DOCUMENTS);
      await vi.waitFor(() => expect(vm.documents.hasFailed()).toBe(true));
      vm.selectTab(ServicesTab.SERVICES);
    });
    expect(vm.isSingleTabAvailable()).toBe(true);
    server.answer = issueFake(TICKET, { can_show_documents_list: true });
    await vm.loadIssue();
    expect(vm.isSingleTabAvailable()).toBe(false);

    server.answer = { collection: [{ sequentialId: 4 }] };
    vm.selectTab(ServicesTab.DOCUMENTS);
    await vi.waitFor(() => expect(vm.documents.items()).toHaveLength(1));
  });

  it.each([
    [3, false],
    [0, true],
  ])('that are not on the phone: of a ticket with %i', async (count, isEmpty) => {
    server.answer = [];
    await vm.reload();
    await server.offline(() => open(count));
    expect([vm.services.isEmpty(), vm.services.hasFailed()]).toEqual([isEmpty, !isEmpty]);
  });
});
