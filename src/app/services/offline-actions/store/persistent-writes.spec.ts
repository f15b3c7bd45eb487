import { comment } from '@app/models/offline-actions/async-actions.fake';
import { PersistentWrites } from './persistent-writes';

describe('PersistentWrites', () => {
  const ticket = { number: 7, status: 'opened', points: [] };
  const [a, b, c] = ['a', 'b', 'c'].map((id) => comment(ticket, id, []).with({ id }));

  it('make up for what the disk refused, unless something newer has become of it', async () => {
    const stored = new Map([a, b].map((action) => [action.id, action.issueTitle]));
    let isFull = true;
    const writes = new PersistentWrites(({ ids, action }) => {
      if (isFull) return Promise.reject(new Error('The disk is full'));
      ids.forEach((id) => stored.delete(id));
      if (action) stored.set(action.id, action.issueTitle);
      return Promise.resolve();
    });

    for (const change of [
      { ids: ['a'] },
      { ids: ['c', 'b'], action: c },
      { ids: ['d'], action: c.with({ id: 'd' }) },
    ]) {
      await expect(writes.write(change)).rejects.toThrow('full');
    }
    isFull = false;
    await writes.write({ ids: ['c'], action: c.with({ issueTitle: 'newer' }) });
    await writes.write({ ids: ['d'] });
    expect(Object.fromEntries(stored)).toEqual({ c: 'newer' });
  });

  it('bring nothing back into a store that was emptied while another write was under way', async () => {
    const stored: string[] = [];
    let isFull = true;
    const writes = new PersistentWrites(async ({ action }) => {
      if (isFull) throw new Error('The disk is full');
      await Promise.resolve();
      stored.push(action!.id);
    });
    await expect(writes.write({ ids: ['a'], action: a })).rejects.toThrow('full');
    isFull = false;
    const underWay = writes.write({ ids: ['b'], action: b });
    writes.end();
    await underWay;
    expect(stored).toEqual(['b']);
  });
});
