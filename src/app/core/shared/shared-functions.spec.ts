import type { CheckListItem } from '@app/models/check-list-item';
import { moment } from '@kit/dates/moment';
import { checklistProgress, flattenChecklistTree } from './check-list-tree';
import { isCustomParameterEmpty, isSameItem } from './comparison';
import { hasMissingFiles, joinFileUri, safeFileName } from './files';
import { toRequestDateTime } from './request-values';
import { SearchByWordsService } from './search-by-words.service';
import { TextNormalizer } from './text-normalizer';
import { TreeManager } from './tree-manager';

describe('shared functions', () => {
  it.each([
    ['a.b', 'axb', false],
    ['PUMP (2', 'the (2) pump', true],
    ['  ', 'any', true],
    ['pump valve', 'pump', false],
  ])('search for %j in %j', (query, text, found) => {
    expect(new SearchByWordsService().hasSearchContent(query, text)).toBe(found);
  });

  it.each([
    [null, null],
    ['2024/05/01', '2024/05/01 00:00'],
    ['2024/05/01 08:30', '2024/05/01 08:30'],
    [new Date(2024, 4, 1, 8, 30), '2024/05/01 08:30'],
    [moment.tz('2024-05-01T08:30:00Z', 'Asia/Tokyo'), '2024/05/01 17:30'],
  ])('write %s for a request', (date, text) => {
    expect(toRequestDateTime(date)).toBe(text);
  });

  it.each([
    ['отчёт #1.pdf', 'отчёт #1.pdf'],
    ['../../databases/main', 'main'],
    ['C:\\scans\\act\n.pdf', 'act.pdf'],
    ['..', 'file'],
    ['photos/', 'file'],
    [`${'я'.repeat(300)}.jpeg`, `${'я'.repeat(97)}.jpeg`],
  ])('store %j as %j', (name, stored) => {
    expect(safeFileName(name)).toBe(stored);
  });

  it('send what looks like a tag as it was written', () => {
    const written = 'Stop if U<Umin:\n</b> 1 < 2 <3 <!a <?b &amp; a & b, /map?ll=1&region=2';
    const sent = TextNormalizer.replaceLineWrap(written);
    expect(sent).toBe(
      'Stop if U&lt;Umin:<br>&lt;/b> 1 < 2 <3 &lt;!a &lt;?b &amp;amp; a & b, /map?ll=1&amp;region=2',
    );
    expect(TextNormalizer.restoreLineWrap(sent)).toBe(written);
  });

  it('count the points of a tree and replace one of its items', () => {
    const item = (id: number, rest: Partial<CheckListItem>) =>
      ({ id, item_type: 'point', checked: false, children: [], ...rest }) as unknown as CheckListItem;
    const tree = [
      item(1, {
        item_type: 'header',
        checked: true,
        children: [item(2, { checked: true, completion_result: 'failed' }), item(3, {})],
      }),
    ];
    expect(checklistProgress(flattenChecklistTree(tree))).toEqual({ checked: 1, failed: 1, total: 2 });

    const changed = TreeManager.replaceItem(tree, 3, item(3, { checked: true }));
    expect(checklistProgress(flattenChecklistTree(changed)).checked).toBe(2);
    expect(checklistProgress(flattenChecklistTree(tree)).checked).toBe(1);
  });

  it('compare entries and tell empty values', () => {
    expect(isSameItem({ type: 'item', code: 'a', value: 1 }, { type: 'item', code: 'a', value: 2 })).toBe(
      true,
    );
    expect(isSameItem({ type: 'item', value: 1 }, { type: 'item', code: 'a', value: 1 })).toBe(true);
    expect(isSameItem({ type: 'item', value: 1 }, { type: 'group', value: 1 })).toBe(false);
    expect(isCustomParameterEmpty('ftcheckbox', false)).toBe(false);
    expect(isCustomParameterEmpty('ftmultiselect', [])).toBe(true);
    expect(isCustomParameterEmpty('ftselect', [])).toBe(false);
  });

  it('name files whatever they are called', () => {
    expect(joinFileUri('file:///data/a%20b/', 'отчёт #1/2.pdf')).toBe(
      'file:///data/a%20b/%D0%BE%D1%82%D1%87%D1%91%D1%82%20%231%2F2.pdf',
    );
    expect(hasMissingFiles([{ id: 1 }, { file: {} }])).toBe(false);
    expect(hasMissingFiles([{ id: 1 }, {}])).toBe(true);
  });
});
