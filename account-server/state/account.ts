import moment from 'moment-timezone';
import { type Language, type Say, sayIn } from '../seed/text';
import type { Aim, Category, Company, Contact } from './clients';
import type { Agreement, Equipment, EquipmentClass } from './equipment';
import type {
  CheckListTemplate,
  Issue,
  Priority,
  Status,
  StoredFile,
  WorkType,
  WorkTypeGroup,
} from './issues';
import type { Notification } from './notifications';
import type { Directory, ParameterDefinition } from './parameters';
import { Ledger } from './ledger';
import type { Employee, Group, Role } from './people';
import type { Article, Section } from './knowledge-base';
import type { ServiceLine } from './service-lines';
import type { Goods, GoodsGroup, StockDocument, Warehouse } from './stock';
import { IdSource, Table } from './table';

/** Everything that one company keeps with the service. It lives as long as the server. */
export class Account {
  readonly ids = new IdSource();

  readonly groups = new Table<Group>(this.ids);
  readonly roles = new Table<Role>(this.ids);
  readonly employees = new Table<Employee>(this.ids);

  readonly categories = new Table<Category>(this.ids);
  readonly companies = new Table<Company>(this.ids);
  readonly contacts = new Table<Contact>(this.ids);
  readonly aims = new Table<Aim>(this.ids);
  readonly agreements = new Table<Agreement>(this.ids);
  readonly equipmentClasses = new Table<EquipmentClass>(this.ids);
  readonly equipment = new Table<Equipment>(this.ids);

  readonly statuses = new Table<Status>(this.ids);
  readonly priorities = new Table<Priority>(this.ids);
  readonly workTypeGroups = new Table<WorkTypeGroup>(this.ids);
  readonly workTypes = new Table<WorkType>(this.ids);
  readonly serviceLines = new Table<ServiceLine>(this.ids);
  readonly goodsGroups = new Table<GoodsGroup>(this.ids);
  readonly goods = new Table<Goods>(this.ids);
  readonly warehouses = new Table<Warehouse>(this.ids);
  readonly documents = new Table<StockDocument>(this.ids);
  readonly sections = new Table<Section>(this.ids);
  readonly articles = new Table<Article>(this.ids);

  readonly checkListTemplates = new Table<CheckListTemplate>(this.ids);
  readonly issues = new Table<Issue>(this.ids, 1000);
  /** Every file, whoever it belongs to. */
  readonly files = new Table<StoredFile>(this.ids);
  /** Uploaded, and waiting for the change that uses them. */
  readonly unusedFileIds = new Set<number>();

  readonly notifications: Notification[] = [];

  readonly issueParameters: ParameterDefinition[] = [];
  readonly timeEntryParameters: ParameterDefinition[] = [];
  readonly equipmentParameters: ParameterDefinition[] = [];
  readonly aimParameters: ParameterDefinition[] = [];
  readonly directories: Directory[] = [];

  readonly ledger = new Ledger();

  /** Chooses between texts in the account's language. */
  readonly say: Say;

  constructor(
    readonly name: string,
    readonly language: Language,
    readonly timeZone: string,
  ) {
    this.say = sayIn(language);
    this.ids.startAfter(language === 'ru' ? 500_000 : 700_000);
  }

  /** Now, or the given moment, as the API writes it. */
  time(moment_: moment.MomentInput = undefined): string {
    return moment.tz(moment_, this.timeZone).format('YYYY-MM-DDTHH:mm:ss.SSSZ');
  }

  /** Reads a time that an agent typed in the account's zone. */
  typedTime(typed: string, pattern = 'YYYY/MM/DD HH:mm'): string {
    return this.time(moment.tz(typed, pattern, this.timeZone));
  }

  statusWithCode(code: string): Status {
    const status = this.statuses.rows.find((row) => row.code === code);
    if (!status) throw new Error(`No status "${code}"`);
    return status;
  }
}
