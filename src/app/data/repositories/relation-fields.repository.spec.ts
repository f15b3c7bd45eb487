import { TestBed } from '@angular/core/testing';
import { RelationFieldsRepository } from './relation-fields.repository';
import { ServerAndCopiesFake } from './server-and-copies.fake';

describe('what goes together in a ticket', () => {
  let world: ServerAndCopiesFake;
  let repository: RelationFieldsRepository;

  beforeEach(async () => {
    world = new ServerAndCopiesFake();
    await world.start();
    repository = TestBed.inject(RelationFieldsRepository);
  });

  it('is taken from an answer that tells it, and the agent hears of any other', async () => {
    const answer = {
      selectedValues: { company: { id: 5, name: 'Acme' } },
      collectionParams: { company_id: 5 },
    };
    world.answer = answer;
    expect(await repository.getRelationFields({})).toEqual(answer);
    world.answer = { errors: ['Closed'] };
    expect(await repository.getRelationFields({})).toBeUndefined();
    expect(world.refusals).toEqual([['Closed']]);
  });

  it('is offered page by page, and a failed page is no empty one', async () => {
    const pump = { id: 1 };
    world.answer = { collection: [pump], page: 2, is_last_page: false };
    expect(await repository.getEquipmentTree({ page: 2 })).toMatchObject({
      collection: [pump],
      totalPages: 3,
    });
    world.answer = [[pump], true];
    expect(await repository.findByCode('SN', 2)).toMatchObject({ collection: [pump], totalPages: 2 });
    world.isFailing = true;
    expect(await repository.getEquipmentTree({ page: 1 })).toBe(undefined);
    expect(await repository.findByCode('SN', 1)).toBe(undefined);
  });
});
