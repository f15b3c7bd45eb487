import { TestBed } from '@angular/core/testing';
import { RelationFieldsRepository } from '@app/data/repositories/relation-fields.repository';
import type { RelationFieldsAnswer } from '@app/models/client-relations';
import { TranslateService } from '@ngx-translate/core';
import { ClientManager } from './client-manager';

const company = { id: 5, name: 'Acme' };
const contact = { id: 6, name: 'Anna' };
const agreement = { id: 10, name: 'Support' };
const maintenanceEntity = { id: 8, name: 'Boiler house' };
const equipments = [{ id: 9, name: 'Pump' }];
const NOBODY = { id: '-1' as unknown as number, name: 'Not specified' };

const NONE = {
  company_id: -1,
  contact_id: -1,
  agreement_id: -1,
  maintenance_entity_id: -1,
  equipment_ids: [],
};
const ALL = { company_id: 5, contact_id: 6, agreement_id: 10, maintenance_entity_id: 8, equipment_ids: [9] };

describe('the client of a ticket that is edited', () => {
  let requests: unknown[];
  let answers: ((answer?: RelationFieldsAnswer) => void)[];
  let manager: ClientManager;

  beforeEach(() => {
    [requests, answers] = [[], []];
    const getRelationFields = (body: unknown) => {
      requests.push(body);
      return new Promise((resolve) => answers.push(resolve));
    };
    TestBed.configureTestingModule({
      providers: [
        ClientManager,
        { provide: RelationFieldsRepository, useValue: { getRelationFields } },
        { provide: TranslateService, useValue: { instant: (key: string) => key } },
      ],
    });
    manager = TestBed.inject(ClientManager);
    manager.client.setParams({ company, contact, agreement, maintenanceEntity, equipments });
  });

  const answer = (selectedValues: RelationFieldsAnswer['selectedValues'], call = answers.length - 1) =>
    answers[call]({ selectedValues, collectionParams: { company_id: 77 } });

  it.each<[string, () => unknown, string, object]>([
    ['nothing', () => manager.setClient({}), '', ALL],
    ['the placeholders', () => manager.setClient(manager.client.emptyClient), '', NONE],
    [
      'another contact',
      () => manager.changeClient(company, { id: 7, name: 'Ben' }),
      'client',
      { ...ALL, contact_id: 7 },
    ],
    [
      'another company',
      () => manager.changeClient({ id: 2, name: 'Best' }, NOBODY),
      'client',
      { ...NONE, company_id: 2 },
    ],
    ['no company', () => manager.changeClient(NOBODY, NOBODY), 'client', NONE],
    ['no contract', () => manager.changeAgreement(NOBODY), 'agreement_id', { ...ALL, agreement_id: -1 }],
    [
      'another service aim',
      () => manager.changeMaintenanceEntity({ id: 3, name: 'Roof' }),
      'maintenance_entity_id',
      { ...ALL, maintenance_entity_id: 3 },
    ],
    ['no equipment', () => manager.changeEquipments([]), 'equipment_ids', { ...ALL, equipment_ids: [] }],
    [
      'scanned equipment',
      () => manager.replaceByEquipments([4, 1]),
      'equipment_ids',
      { ...NONE, equipment_ids: [4, 1] },
    ],
  ])('asks the server what follows from %s', (_, change, triggered_field, params) => {
    void change();
    expect(requests).toEqual([{ triggered_field, ...params }]);
  });

  it('takes over what the server names and keeps what it leaves out', async () => {
    const changed = manager.changeEquipments([1, 2]);
    expect(manager.client.equipments).toEqual([{ id: 1 }, { id: 2 }]);
    answer({ company: undefined, agreement: { id: 11, name: 'Rent' }, equipments: [{ id: 1, name: 'Fan' }] });
    expect(await changed).toBe(true);
    expect(manager.client.values).toEqual({
      ...{ company, contact, maintenanceEntity },
      agreement: { id: 11, name: 'Rent' },
      equipments: [{ id: 1, name: 'Fan' }],
    });
  });

  it('lets no late answer undo a later choice', async () => {
    const first = manager.changeAgreement({ id: 1, name: 'First' });
    const second = manager.changeAgreement({ id: 2, name: 'Second' });
    answer({ agreement: { id: 2, name: 'Second' } }, 1);
    answer({ agreement: { id: 1, name: 'First' } }, 0);
    await Promise.all([first, second]);
    expect(manager.client.agreement.name).toBe('Second');
  });

  it('keeps a choice that the server did not answer, but not scanned equipment, which would clear all else', async () => {
    const chosen = manager.changeAgreement({ id: 1, name: 'First' });
    answers[0]();
    expect([await chosen, manager.client.agreement.id]).toEqual([false, 1]);
    const before = manager.client.values;
    const scanned = manager.replaceByEquipments([4]);
    answers[1]();
    expect([await scanned, manager.client.values]).toEqual([false, before]);
  });

  it('asks for the parameters of the equipment tree without choosing anything', async () => {
    const params = manager.getEquipmentsCollectionOption([3]);
    answer({ company: { id: 77, name: 'Other' } });
    expect(await params).toEqual({ company_id: 77 });
    expect(requests).toEqual([{ triggered_field: 'equipment_ids', ...ALL, equipment_ids: [3] }]);
    expect(manager.client.company).toBe(company);
  });
});
