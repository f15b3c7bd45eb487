import { TestBed } from '@angular/core/testing';
import { DbService } from '@app/core/database/db.service';
import { IssuesRepository } from '@app/data/repositories/issues.repository';
import { HistoryEventsDbSource } from '@app/data/db-sources/history-events.db-source';
import { ServerAndCopiesFake } from '@app/data/repositories/server-and-copies.fake';
import { issueFake } from '@app/models/issue.fake';
import { EmployeeModel } from '@app/services/employees/employee.model';
import { AttachmentsModel } from '@app/services/files/attachments.model';
import { IssueModel } from './issue.model';

describe('models over the document store', () => {
  let world: ServerAndCopiesFake;

  beforeEach(async () => {
    world = new ServerAndCopiesFake();
    await world.start();
  });

  it('find a ticket offline wherever it was stored', async () => {
    const model = TestBed.inject(IssueModel);
    world.answer = issueFake(5);
    expect(await model.getIssue(5)).toEqual(issueFake(5));
    world.answer = issueFake(6);
    await TestBed.inject(IssuesRepository).getIssue(6);
    world.isFailing = true;
    expect(await model.getIssue(5)).toBeUndefined();

    world.network.switch(false);
    expect(await model.getIssue(5, true)).toEqual(issueFake(5));
    expect(await model.getIssue(6)).toMatchObject(issueFake(6));
    expect(await model.getIssue(7)).toBeUndefined();
    expect(world.offlineToasts).toBe(1);
  });

  it('list the files that the server listed last', async () => {
    const model = TestBed.inject(AttachmentsModel);
    const read = async () => (await model.getAttachments(7, 'issues', 'Issue')).value;
    const file = { id: 1, owner_sequential_id: 7, owner_type: 'Issue', created_at: '2026-01-01' };
    for (const files of [[file, { ...file, id: 2 }], [file]]) {
      world.answer = files;
      expect(await read()).toEqual(files);
    }
    world.network.switch(false);
    expect(await read()).toEqual([file]);
    expect((await model.getAttachments(7, 'companies', 'Company')).value).toBeUndefined();
  });

  it('know the files of a ticket from its comments, unless these had none', async () => {
    const history = TestBed.inject(HistoryEventsDbSource);
    const event = { type: 'AddCommentEvent', content: '', isPublic: false };
    const file = (id: number) => ({ id, fileName: `${id}.pdf`, contentType: 'application/pdf', size: 5 });
    await history.replaceIssueHistoryEvents(7, [
      { ...event, id: 1, createdAt: '2026-01-01', attachments: [file(10), file(11)] },
      { ...event, id: 2, createdAt: '2026-01-02', attachments: [file(12)] },
    ]);
    await history.replaceIssueHistoryEvents(8, [{ ...event, id: 3, createdAt: '2026-01-01' }]);
    world.network.switch(false);
    const model = TestBed.inject(AttachmentsModel);
    const { value: files } = await model.getAttachments(7, 'issues', 'Issue');
    expect(files?.map(({ id }) => id)).toEqual([12, 10, 11]);
    expect(files?.[0]).toMatchObject({ attachment_file_name: '12.pdf', is_public: false });
    expect((await model.getAttachments(8, 'issues', 'Issue')).value).toBeUndefined();
  });

  it('offer nobody first, then those without a group, then each group', async () => {
    const employee = (id: number, ...group_ids: number[]) => ({ id, name: `Ann (${id})`, group_ids });
    const db = TestBed.inject(DbService);
    db.saveGroups([{ id: 9, name: 'Night shift' }]);
    db.saveEmployees([employee(1), ...Array.from({ length: 40 }, (_, index) => employee(index + 2, 9))]);
    world.network.switch(false);
    const model = TestBed.inject(EmployeeModel);
    const nobody = { id: -1, name: 'modals.employees.without-assignee', avatar_url: '' };
    const groups = await model.getGroupedEmployees();
    expect(groups[0]).toEqual({
      id: -1,
      name: 'modals.employees.without-group',
      employees: [nobody, employee(1)],
    });
    expect([groups[1].name, groups[1].employees.length]).toEqual(['Night shift', 30]);
    const found = await model.findEmployees('ANN (41)', 'Nobody');
    expect(found.map(({ employees }) => employees)).toEqual([
      [{ ...nobody, name: 'Nobody' }],
      [employee(41, 9)],
    ]);
    expect(world.offlineToasts).toBe(1);
  });
});
