/*
 * Holds the constants an account is seeded with: statuses and priorities of tickets, custom fields
 * for tickets, time entries, equipment and sites, and the directories that some of those fields
 * choose from. definitions.ts reads them and writes them into the account, filling in the optional
 * settings that an entry leaves out. Entries refer to each other by code: a status names the
 * statuses that may follow it and the parameters on its form, and a parameter names its directory.
 * Wording comes in pairs, Russian first and English second, and stays a pair until it is seeded.
 */
import type { StatusForm } from '../../state/issues';
import type { FieldType } from '../../state/parameters';
import type { Text } from '../text';

/**
 * Settings left out here get their defaults in seedDefinitions: both flags become false, the
 * form's parameter list becomes empty and its other parts become 'hidden'.
 */
interface StatusSeed {
  code: string;
  name: Text;
  button: Text;
  color: string;
  /**
   * Codes from STATUSES itself. They are plain strings, so the compiler does not notice a misspelt
   * one.
   */
  next: string[];
  keepDeadline?: boolean;
  commentRequired?: boolean;
  form?: Partial<StatusForm>;
}

/**
 * The codes are repeated as literals elsewhere: STATUS_SHARES in issues.ts draws from them, and
 * the landmark tickets look up in_progress and completed. Renaming one here means renaming it
 * there too.
 */
export const STATUSES: readonly StatusSeed[] = [
  {
    code: 'opened',
    name: ['Новая', 'New'],
    button: ['Вернуть в новые', 'Reopen'],
    color: '#2f7de1',
    next: ['accepted', 'in_progress', 'delayed', 'declined'],
  },
  {
    code: 'accepted',
    name: ['Принята', 'Accepted'],
    button: ['Принять', 'Accept'],
    color: '#5b6ee1',
    next: ['in_progress', 'delayed', 'declined'],
    form: { assignee: 'shown' },
  },
  {
    code: 'in_progress',
    name: ['В работе', 'In progress'],
    button: ['Начать работу', 'Start work'],
    color: '#d9822b',
    next: ['completed', 'delayed', 'declined'],
  },
  {
    code: 'delayed',
    name: ['Отложена', 'Postponed'],
    button: ['Отложить', 'Postpone'],
    color: '#8a6d3b',
    next: ['in_progress', 'declined'],
    commentRequired: true,
    keepDeadline: true,
  },
  {
    code: 'completed',
    name: ['Выполнена', 'Completed'],
    button: ['Завершить', 'Complete'],
    color: '#3a9d6a',
    next: ['closed', 'opened'],
    form: {
      parameters: ['work_result', 'defects', 'client_signature'],
      attachments: 'shown',
      timeEntry: 'required',
    },
  },
  {
    code: 'closed',
    name: ['Закрыта', 'Closed'],
    button: ['Закрыть', 'Close'],
    color: '#6b7280',
    next: ['opened'],
  },
  {
    code: 'declined',
    name: ['Отклонена', 'Declined'],
    button: ['Отклонить', 'Decline'],
    color: '#c2413b',
    next: ['opened'],
    commentRequired: true,
  },
];

/**
 * The index becomes the stored position, so the list runs from the most urgent to the least. A
 * null leaves Low without a number of hours.
 */
export const PRIORITIES: readonly { name: Text; color: string; hours: number | null }[] = [
  { name: ['Авария', 'Emergency'], color: '#c2413b', hours: 4 },
  { name: ['Высокий', 'High'], color: '#d9822b', hours: 24 },
  { name: ['Обычный', 'Normal'], color: '#2f7de1', hours: 72 },
  { name: ['Низкий', 'Low'], color: '#6b7280', hours: null },
];

/**
 * One custom field as written down by hand. definition() completes it: no options means an empty
 * list, required falls back to false and editable to true.
 */
export interface ParameterSeed {
  code: string;
  name: Text;
  fieldType: FieldType;
  options?: Text[];
  /**
   * Code of an entry in DIRECTORIES, for the field types that end in _directory. The plain select
   * types list their options in place instead.
   */
  directoryCode?: string;
  required?: boolean;
  editable?: boolean;
  visibility: string[];
  /** The place of the only trade whose tickets have it. */
  trade?: number;
}

/**
 * One array shared by four ticket parameters. definition() passes it on without copying, so
 * changing it in place through one definition would change the other three as well.
 */
const EVERYWHERE = ['issues_list', 'issue_page', 'filter'];

/**
 * The codes are keys in a ticket's parameters, and the form of the completed status names three of
 * them: work_result, defects and client_signature. Two fields, defects and first_guess, choose
 * from the same directory but keep separate values. The trade of passes is an index: 3 means the
 * fourth group of work types.
 */
export const ISSUE_PARAMETERS: readonly ParameterSeed[] = [
  {
    code: 'site_phone',
    name: ['Телефон на месте', 'Phone on site'],
    fieldType: 'ftstring',
    visibility: EVERYWHERE,
  },
  { code: 'way_in', name: ['Как пройти', 'Way in'], fieldType: 'fttext', visibility: ['issue_page'] },
  {
    code: 'visit_day',
    name: ['День визита', 'Day of the visit'],
    fieldType: 'ftdate',
    visibility: EVERYWHERE,
  },
  {
    code: 'parts_arrive',
    name: ['Доставка деталей', 'Parts arrive'],
    fieldType: 'ftdatetime',
    visibility: ['issue_page', 'filter'],
  },
  {
    code: 'payment',
    name: ['Оплата', 'Payment'],
    fieldType: 'ftselect',
    options: [
      ['По договору', 'By contract'],
      ['Картой', 'Card'],
      ['Наличными', 'Cash'],
    ],
    visibility: EVERYWHERE,
  },
  {
    code: 'passes',
    name: ['Нужные допуски', 'Passes needed'],
    fieldType: 'ftmultiselect',
    options: [
      ['Электробезопасность', 'Electrical safety'],
      ['Работа на высоте', 'Work at height'],
      ['Медицинская книжка', 'Health certificate'],
    ],
    visibility: ['issue_page', 'filter'],
    trade: 3,
  },
  {
    code: 'spare_part',
    name: ['Запчасть', 'Spare part'],
    fieldType: 'ftselect_directory',
    directoryCode: 'spare_parts',
    visibility: ['issue_page'],
  },
  {
    code: 'defects',
    name: ['Неисправности', 'Defects found'],
    fieldType: 'ftmultiselect_directory',
    directoryCode: 'defects',
    visibility: ['issue_page'],
  },
  {
    code: 'warranty',
    name: ['На гарантии', 'Under warranty'],
    fieldType: 'ftcheckbox',
    visibility: EVERYWHERE,
  },
  {
    code: 'client_signature',
    name: ['Подпись клиента', "Client's signature"],
    fieldType: 'ftsignature',
    visibility: ['issue_page'],
  },
  {
    code: 'work_result',
    name: ['Что сделано', 'Work done'],
    fieldType: 'ftstring',
    required: true,
    visibility: ['issue_page'],
  },
  {
    code: 'contract_number',
    name: ['Номер договора', 'Contract number'],
    fieldType: 'ftstring',
    editable: false,
    visibility: ['filter'],
  },
  {
    code: 'first_guess',
    name: ['Предположение диспетчера', "Dispatcher's guess"],
    fieldType: 'ftselect_directory',
    directoryCode: 'defects',
    visibility: ['issue_page'],
  },
];

/**
 * The seeded time entries carry no value for this field, since complete() leaves their parameters
 * empty.
 */
export const TIME_ENTRY_PARAMETERS: readonly ParameterSeed[] = [
  {
    code: 'work_kind',
    name: ['Вид работ', 'Kind of work'],
    fieldType: 'ftselect',
    options: [
      ['Работа', 'Work'],
      ['Дорога', 'Travel'],
      ['Ожидание', 'Waiting'],
    ],
    visibility: ['time_entry_form'],
  },
];

/**
 * addEquipment fills in installed_on and inspected under these codes and leaves refrigerant unset.
 */
export const EQUIPMENT_PARAMETERS: readonly ParameterSeed[] = [
  { code: 'installed_on', name: ['Установлено', 'Installed on'], fieldType: 'ftdate', visibility: [] },
  {
    code: 'refrigerant',
    name: ['Хладагент', 'Refrigerant'],
    fieldType: 'ftselect',
    options: [
      ['R-32', 'R-32'],
      ['R-134a', 'R-134a'],
      ['Нет', 'None'],
    ],
    visibility: [],
  },
  { code: 'inspected', name: ['Прошло осмотр', 'Inspected'], fieldType: 'ftcheckbox', visibility: [] },
];

/**
 * Seeded sites get a value for floor, while area and access stay unset.
 */
export const AIM_PARAMETERS: readonly ParameterSeed[] = [
  { code: 'floor', name: ['Этаж', 'Floor'], fieldType: 'ftstring', visibility: [] },
  { code: 'area', name: ['Площадь, м²', 'Area, m²'], fieldType: 'ftstring', visibility: [] },
  {
    code: 'access',
    name: ['Доступ', 'Access'],
    fieldType: 'ftmultiselect',
    options: [
      ['Круглосуточно', 'Around the clock'],
      ['По пропускам', 'With a pass'],
      ['С сопровождением', 'Accompanied'],
    ],
    visibility: [],
  },
];

interface DirectorySeed {
  code: string;
  name: Text;
  /**
   * The order of groups and items decides the codes that directory() gives to the entries.
   */
  groups: { title: Text; items: Text[] }[];
}

/**
 * Runs from 6 mm at i = 0 to 31 mm at i = 25.
 */
const HOSES = Array.from({ length: 26 }, (_, i): Text => [`Шланг ${i + 6} мм`, `Hose ${i + 6} mm`]);

/**
 * Groups and items are counted together to make the item codes: Electrical is 1, so Broken wire
 * becomes defects_2 and Short circuit defects_3. A landmark ticket refers to those two and to
 * spare_parts_2, so an entry inserted above them would make it point at something else. Adding to
 * the end of the last group leaves the existing codes alone.
 */
export const DIRECTORIES: readonly DirectorySeed[] = [
  {
    code: 'defects',
    name: ['Неисправности', 'Defects'],
    groups: [
      {
        title: ['Электрика', 'Electrical'],
        items: [
          ['Обрыв провода', 'Broken wire'],
          ['Короткое замыкание', 'Short circuit'],
          ['Сгорел предохранитель', 'Blown fuse'],
          ['Окислились контакты', 'Corroded contacts'],
        ],
      },
      {
        title: ['Механика', 'Mechanical'],
        items: [
          ['Износ подшипника', 'Worn bearing'],
          ['Порван ремень', 'Torn belt'],
          ['Трещина корпуса', 'Cracked housing'],
        ],
      },
      {
        title: ['Протечки', 'Leaks'],
        items: [
          ['Изношено уплотнение', 'Worn gasket'],
          ['Засор дренажа', 'Blocked drain'],
          ['Утечка хладагента', 'Refrigerant leak'],
        ],
      },
    ],
  },
  {
    code: 'spare_parts',
    name: ['Запчасти', 'Spare parts'],
    groups: [
      {
        title: ['Фильтры', 'Filters'],
        items: [
          ['Фильтр G4 592×592', 'Filter G4 592×592'],
          ['Фильтр F7 592×592', 'Filter F7 592×592'],
          ['Угольный фильтр', 'Carbon filter'],
        ],
      },
      {
        title: ['Уплотнения', 'Gaskets'],
        items: [
          ['Уплотнение двери 1200 мм', 'Door gasket 1200 mm'],
          ['Кольцо группы 8,5 мм', 'Group head ring 8.5 mm'],
        ],
      },
      // More than fit on a page.
      { title: ['Шланги', 'Hoses'], items: HOSES },
    ],
  },
];
