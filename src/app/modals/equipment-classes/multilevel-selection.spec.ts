import { classesOf, classRows } from './multilevel-selection';

const model = { id: 5, name: 'X-200' };
const maker = { id: 3, name: 'Frost', collection: [model] };
const cooler = { id: 1, name: 'Cooler', collection: [maker] };
const freezer = { id: 2, name: 'Freezer', collection: [maker] };

describe('the directory of equipment', () => {
  it('marks a manufacturer and a model only below the kind that is marked', () => {
    const marked = (ids: (number | undefined)[]) =>
      classRows([cooler, freezer], ids).flatMap(({ key, isChosen }) => (isChosen ? key : []));
    expect(marked([2, 3, 5])).toEqual(['/2', '/2/3', '/2/3/5']);
    expect(marked([2, undefined, 5])).toEqual(['/2']);
    expect(marked([undefined, undefined, undefined])).toEqual([]);
  });

  it('answers the way down to what was tapped, and empties what lies below', () => {
    const chosen = classRows([cooler, freezer], []).map(({ selection }) => classesOf(selection));
    const ids = chosen.map((classes) =>
      [classes.equipmentKind, classes.equipmentManufacturer, classes.equipmentModel].map(
        (level) => level?.id,
      ),
    );
    expect(ids.slice(0, 3)).toEqual([
      [1, undefined, undefined],
      [1, 3, undefined],
      [1, 3, 5],
    ]);
    expect(ids.at(-1)).toEqual([2, 3, 5]);
  });
});
