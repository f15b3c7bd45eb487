/*
 * Lists what can be sold or used up, in groups, along with warehouses and notes for inventory
 * documents. The kind is set once on a group and holds for all goods in it, while unit, price and
 * VAT belong to the single item. Bolts are kept apart as sizes and lengths to be combined: 5 sizes
 * with 6 lengths make 30 different bolts without 30 written entries.
 */
import type { GoodsKind } from '../../state/stock';
import type { Text } from '../text';

interface GoodsSeed {
  name: Text;
  unit: Text;
  price: number;
  /**
   * A percentage, left out where none is given. Staff training is the one item without it, so code
   * that reads this has to cope with undefined as well as with 20.
   */
  vat?: number;
}

export interface GoodsGroupSeed {
  name: Text;
  /**
   * Two groups are of the kind 'product', so the kind does not identify a group.
   */
  kind: GoodsKind;
  goods: GoodsSeed[];
}

/**
 * The goods point at these pairs and do not copy them, so a label changed here changes for each
 * item with that unit. PIECE also serves the bolts and the call-outs.
 */
const HOUR: Text = ['ч', 'h'];
const PIECE: Text = ['шт.', 'pcs'];
const METRE: Text = ['м', 'm'];
const LITRE: Text = ['л', 'l'];
const KILOGRAM: Text = ['кг', 'kg'];

/**
 * Prices are per unit: two hours of repair at 1800 come to 3600 before any VAT is considered. Some
 * have kopecks, such as 1234.56, 99.99 and 10.25, so sums and formatting cannot count on whole
 * numbers.
 */
export const GOODS: readonly GoodsGroupSeed[] = [
  {
    name: ['Выезды', 'Call-outs'],
    kind: 'service',
    goods: [
      { name: ['Выезд по городу', 'Call-out in town'], unit: PIECE, price: 1234.56, vat: 20 },
      { name: ['Выезд за город', 'Call-out beyond town'], unit: PIECE, price: 2500, vat: 20 },
      { name: ['Срочный выезд', 'Urgent call-out'], unit: PIECE, price: 4800, vat: 20 },
    ],
  },
  {
    name: ['Работы', 'Work'],
    kind: 'work',
    goods: [
      { name: ['Диагностика', 'Fault finding'], unit: HOUR, price: 1500, vat: 20 },
      { name: ['Ремонт', 'Repair'], unit: HOUR, price: 1800, vat: 20 },
      { name: ['Монтаж', 'Installation'], unit: HOUR, price: 2100, vat: 20 },
      { name: ['Обучение персонала', 'Staff training'], unit: HOUR, price: 999.9 },
    ],
  },
  {
    name: ['Фильтры и уплотнения', 'Filters and gaskets'],
    kind: 'product',
    goods: [
      { name: ['Фильтр G4 592×592', 'Filter G4 592×592'], unit: PIECE, price: 640, vat: 20 },
      { name: ['Фильтр F7 592×592', 'Filter F7 592×592'], unit: PIECE, price: 1190, vat: 20 },
      { name: ['Уплотнение двери 1200 мм', 'Door gasket 1200 mm'], unit: PIECE, price: 2350, vat: 20 },
      { name: ['Кольцо группы 8,5 мм', 'Group head ring 8.5 mm'], unit: PIECE, price: 99.99, vat: 20 },
      { name: ['Угольный фильтр', 'Carbon filter'], unit: PIECE, price: 870, vat: 20 },
    ],
  },
  {
    name: ['Электрика', 'Electrical parts'],
    kind: 'product',
    goods: [
      { name: ['Автомат 16 А', 'Circuit breaker 16 A'], unit: PIECE, price: 310, vat: 20 },
      { name: ['Реле 24 В', 'Relay 24 V'], unit: PIECE, price: 450, vat: 20 },
      { name: ['Датчик температуры', 'Temperature sensor'], unit: PIECE, price: 780, vat: 20 },
      { name: ['Вентилятор 120 мм', 'Fan 120 mm'], unit: PIECE, price: 1260, vat: 20 },
    ],
  },
  {
    name: ['Расходные материалы', 'Consumables'],
    kind: 'material',
    goods: [
      { name: ['Хладагент R-32', 'Refrigerant R-32'], unit: KILOGRAM, price: 2900, vat: 20 },
      { name: ['Кабель 3×1,5', 'Cable 3×1.5'], unit: METRE, price: 74.5, vat: 20 },
      { name: ['Масло для компрессора', 'Compressor oil'], unit: LITRE, price: 1150, vat: 20 },
      { name: ['Изолента', 'Insulating tape'], unit: PIECE, price: 10.25, vat: 20 },
      { name: ['Герметик', 'Sealant'], unit: PIECE, price: 390, vat: 20 },
    ],
  },
];

/** Sizes of bolts, so that one warehouse has more kinds of goods than fit on two pages. */
export const BOLTS = {
  name: ['Болт', 'Bolt'] as const,
  unit: PIECE,
  sizes: [4, 5, 6, 8, 10],
  lengths: [16, 20, 25, 30, 40, 50],
};

export const WAREHOUSES: readonly Text[] = [
  ['Главный склад', 'Main warehouse'],
  ['Машина Анны', "Anna's van"],
  ['Машина Петра', "Peter's van"],
  ['Склад «Север»', 'North store'],
  ['Старый склад', 'Old warehouse'],
];

/** What people write under an inventory document. */
export const DOCUMENT_NOTES: readonly Text[] = [
  [
    '<p>Забрать до <b>12:00</b>, кладовщик предупреждён.</p><ul><li>пропуск на въезд заказан</li><li>накладную вернуть в офис</li></ul>',
    '<p>Collect before <b>noon</b>, the storekeeper knows.</p><ul><li>the gate pass is ordered</li><li>bring the delivery note back to the office</li></ul>',
  ],
  ['<p>По итогам инвентаризации.</p>', '<p>After the stocktaking.</p>'],
];
