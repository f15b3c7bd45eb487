import { inject, Injectable } from '@angular/core';
import { ErrorTrackerService } from '@app/core/error-tracker/error-tracker.service';
import type { AccountSettings } from '@app/models/account-settings';
import type { AttachmentRecord } from '@app/models/attachment';
import type { Employee, EmployeeGroup } from '@app/models/employee';
import type { Issue } from '@app/models/issue';
import { DeviceApp } from '@device/app-life-cycle/device-app';
import type { Collection } from 'lokijs';
import type Loki from 'lokijs';
import { Subject } from 'rxjs';
import {
  type CollectionName,
  COLLECTIONS,
  type LoadedList,
  type StoredRecords,
  type StoredSetting,
  UNUSED_COLLECTIONS,
} from './collections';
import { DbAdapter } from './db-adapter';
import { documentStoreName, StoreNames } from './store-names';
import { isStored, replaceAll, replaceOwned } from './stored-records';

const AUTOSAVE_INTERVAL = 10_000;
/** Each note of a use writes the whole file, so uses are not noted more often than this. */
const USE_NOTED_EVERY = 7 * 24 * 60 * 60_000;
const EMPLOYEES_AT_ONCE = 30;
const COMPANIES_MIGRATION_MARKER = 'CompaniesCollectionMigrationComplete';

type AttachmentOwnerKeys = Pick<AttachmentRecord, 'owner_id' | 'owner_sequential_id' | 'owner_type'>;

const attachmentsOf = (owner: AttachmentOwnerKeys): string => `attachments ${JSON.stringify(owner)}`;

/**
 * Holds the signed-in agent's document store, whose library loads with the first database. The collections fail
 * before that. They answer the stored records themselves, and mark what is inserted: give them copies.
 */
@Injectable({ providedIn: 'root' })
export class DbService {
  private readonly dbAdapter = inject(DbAdapter);
  private readonly storeNames = inject(StoreNames);
  private readonly errorTracker = inject(ErrorTrackerService);

  db?: Loki;
  isLoaded = false;
  readonly collectionsInitiated = new Subject<void>();
  private latestOpening?: object;
  private openedAhead?: { name: string; opening: Promise<Loki> };

  constructor() {
    // Timers stand still while the app is in the background, and the phone may end the app there: save at once.
    void inject(DeviceApp).onActiveChange((isActive) => {
      if (!isActive) void this.save();
    });
  }

  /** Reads the file that a start will ask for, while the start is still at its first steps. */
  openAhead(userId: number): void {
    // Reading the file again would overwrite what has been written since.
    if (this.latestOpening) return;
    const name = documentStoreName(this.storeNames.of(userId));
    const opening = this.open(name);
    // A failure is reported when the store is asked for.
    opening.catch(() => undefined);
    this.openedAhead = { name, opening };
  }

  /** Never fails: an agent can work without this store, so a database that can't be read opens empty. */
  async initDb(userId: number | undefined): Promise<void> {
    if (!userId) return;
    const opening = (this.latestOpening = {});
    try {
      await this.close();
      const db = await this.takeOrOpen(documentStoreName(this.storeNames.of(userId)));
      // Somebody else has signed in while the file was read.
      if (opening !== this.latestOpening) return db.autosaveDisable();

      this.db = db;
      this.initSchema(db);
      this.clearUnusedCollections(db);
      this.migrateCompaniesCollectionFormat();
      this.ensureNewIndexes(db);
      this.isLoaded = true;
      this.collectionsInitiated.next();
    } catch (error) {
      this.errorTracker.sendError('Load db error: ', { error });
    }
  }

  /** Writes what has changed since the last save. Returns whether everything is on the phone now. */
  async save(): Promise<boolean> {
    return !!this.db && saveChanges(this.db);
  }

  get issuesCollection() {
    return this.collection('issues');
  }

  get fastFiltersCollection() {
    return this.collection('fast_filters');
  }

  get attachmentsCollection() {
    return this.collection('attachments');
  }

  get employeesCollection() {
    return this.collection('employees');
  }

  get groupsCollection() {
    return this.collection('groups');
  }

  get settingsCollection() {
    return this.collection('settings');
  }

  get notificationsCollection() {
    return this.collection('notificationsData');
  }

  get companiesCollection() {
    return this.collection('companiesCollection');
  }

  get maintenanceEntitiesCollection() {
    return this.collection('maintenanceEntitiesCollection');
  }

  get checkListItemsCollection() {
    return this.collection('checkListItems');
  }

  get issueHistoryEventsCollection() {
    return this.collection('issueHistoryEvents');
  }

  get issuesWithEventsCollection() {
    return this.collection('eventIssues');
  }

  get eventsCollection() {
    return this.collection('events');
  }

  get asyncActionsCollection() {
    return this.collection('asyncActions');
  }

  get loadedListsCollection() {
    return this.collection('loadedLists');
  }

  private collection<Name extends CollectionName>(name: Name): Collection<StoredRecords[Name]> {
    const collection = this.db?.getCollection<StoredRecords[Name]>(name);
    if (!collection) throw new Error(`The collection ${name} is not open`);
    return collection;
  }

  getIssue(sequentialId: number): Issue | undefined {
    return this.issuesCollection.by('sequential_id', sequentialId);
  }

  saveIssue(issue: Issue): void {
    const issues = this.issuesCollection;
    const stored = issues.by('sequential_id', issue.sequential_id);
    if (!stored) issues.insert({ ...issue });
    else if (!isStored(stored, { ...stored, ...issue })) issues.update(Object.assign(stored, issue));
  }

  /** Nothing when the list was never loaded. */
  getAttachments(ownerSequentialId: number, ownerType: string): AttachmentRecord[] | undefined {
    return this.getOwnedAttachments({ owner_sequential_id: ownerSequentialId, owner_type: ownerType });
  }

  saveAttachments(ownerSequentialId: number, ownerType: string, list: readonly AttachmentRecord[]): void {
    this.saveOwnedAttachments({ owner_sequential_id: ownerSequentialId, owner_type: ownerType }, list);
  }

  /** For owners that are known by other keys than their number. */
  getOwnedAttachments(owner: AttachmentOwnerKeys): AttachmentRecord[] | undefined {
    const list = this.attachmentsCollection.chain().find(owner).simplesort('created_at', true).data();
    return this.isListLoaded(attachmentsOf(owner)) || list.length ? list : undefined;
  }

  saveOwnedAttachments(owner: AttachmentOwnerKeys, list: readonly AttachmentRecord[]): void {
    const keys = Object.entries(owner) as [keyof AttachmentOwnerKeys, unknown][];
    const isOwned = (file: AttachmentRecord) => keys.every(([key, value]) => file[key] === value);
    replaceOwned(this.attachmentsCollection, isOwned, list);
    const isOfTicket = owner.owner_type === 'Issue';
    this.noteListLoaded(attachmentsOf(owner), isOfTicket ? owner.owner_sequential_id : undefined);
  }

  /** Tells an empty list from one that this phone has never seen. */
  isListLoaded(name: string): boolean {
    const list = this.loadedListsCollection.by('name', name);
    if (list) this.noteUse(list);
    return !!list;
  }

  /** @param ticket the number of the ticket that the list belongs to, with which it may go. */
  noteListLoaded(name: string, ticket?: number): void {
    if (!this.isListLoaded(name)) this.loadedListsCollection.insert({ name, ticket, usedAt: Date.now() });
  }

  private noteUse(list: LoadedList): void {
    if (Date.now() - (list.usedAt ?? 0) < USE_NOTED_EVERY) return;
    this.loadedListsCollection.update(Object.assign(list, { usedAt: Date.now() }));
  }

  forgetLoadedLists(): void {
    this.loadedListsCollection.removeDataOnly();
  }

  getGroups(): EmployeeGroup[] {
    return this.groupsCollection.find();
  }

  saveGroups(list: EmployeeGroup[]): void {
    replaceAll(this.groupsCollection, list);
  }

  saveEmployees(list: Employee[]): void {
    replaceAll(this.employeesCollection, list);
  }

  /** The members of one group, or, given a list of groups, those who belong to none of them. */
  getEmployeesByGroup(group: number | number[], search = ''): Employee[] {
    const text = search.toLowerCase();
    const belongs = ({ group_ids }: Employee) =>
      Array.isArray(group) ? !group.some((id) => group_ids.includes(id)) : group_ids.includes(group);
    return this.employeesCollection
      .chain()
      .where((employee) => belongs(employee) && employee.name.toLowerCase().includes(text))
      .limit(EMPLOYEES_AT_ONCE)
      .data();
  }

  getAccountSetting(name: string): StoredSetting | undefined {
    return this.isLoaded ? this.settingsCollection.by('name', name) : undefined;
  }

  getAccountSettings(): AccountSettings | undefined {
    const settings = this.settingsCollection.find();
    if (!settings.length) return undefined;
    return Object.fromEntries(settings.map(({ name, value }) => [name, value]));
  }

  saveAccountSettings(settings: AccountSettings): void {
    const records = Object.entries(settings).map(([name, value]) => ({ name, value: value as unknown }));
    replaceAll(this.settingsCollection, records);
  }

  /** The next agent must not read, change or save the last agent's data. */
  private async close(): Promise<void> {
    const { db } = this;
    [this.db, this.isLoaded] = [undefined, false];
    if (!db) return;
    db.autosaveDisable();
    await saveChanges(db);
  }

  private takeOrOpen(name: string): Promise<Loki> {
    const { openedAhead } = this;
    this.openedAhead = undefined;
    if (openedAhead?.name === name) return openedAhead.opening;
    void openedAhead?.opening.then((db) => db.autosaveDisable());
    return this.open(name);
  }

  private async open(name: string): Promise<Loki> {
    const { default: LokiDatabase } = await import('lokijs');
    const create = (): Loki => {
      const db: Loki = new LokiDatabase(name, {
        adapter: this.dbAdapter,
        autosave: true,
        autosaveInterval: AUTOSAVE_INTERVAL,
        autosaveCallback: (error) => keepUnsaved(db, error),
      });
      return db;
    };
    const db = create();
    const error = await new Promise((resolve) => db.loadDatabase({}, resolve));
    if (!error) return db;

    this.errorTracker.sendError('loadDatabase callback error: ', { error });
    db.autosaveDisable();
    return create();
  }

  private initSchema(db: Loki): void {
    for (const [name, keys] of Object.entries(COLLECTIONS)) {
      if (!db.getCollection(name)) db.addCollection(name, keys as Partial<CollectionOptions<object>>);
    }
  }

  private clearUnusedCollections(db: Loki): void {
    for (const name of UNUSED_COLLECTIONS) db.removeCollection(name);
  }

  /** Earlier versions kept companies in another form. They come anew from the server. */
  private migrateCompaniesCollectionFormat(): void {
    if (localStorage.getItem(COMPANIES_MIGRATION_MARKER)) return;
    this.companiesCollection.removeDataOnly();
    localStorage.setItem(COMPANIES_MIGRATION_MARKER, 'true');
  }

  /** Files of earlier versions lack this index. */
  private ensureNewIndexes(db: Loki): void {
    const name = 'maintenanceEntitiesCollection';
    try {
      this.maintenanceEntitiesCollection.ensureUniqueIndex('sequential_id');
    } catch (error) {
      // Two records have the same number, so the copy is useless. The server has them all.
      this.errorTracker.sendError('Service aims begin anew: ', { error });
      db.removeCollection(name);
      db.addCollection(name, COLLECTIONS[name]);
    }
  }
}

async function saveChanges(db: Loki): Promise<boolean> {
  // Changes count as saved from the moment a write begins, and it may still fail.
  if (!db.autosaveDirty()) await writeUnderWay(db);
  if (!db.autosaveDirty()) return true;
  return new Promise((resolve) => {
    db.saveDatabase((error) => {
      keepUnsaved(db, error);
      resolve(!error);
    });
  });
}

/** Not until no write is left, as the library would by default: two who wait in turn would make it write for ever. */
function writeUnderWay(db: Loki): Promise<unknown> {
  return new Promise((resolve) => db.throttledSaveDrain(resolve, { recursiveWait: false }));
}

/** The store counts as saved what it has handed out; after a failure the next save must write it all again. */
function keepUnsaved(db: Loki, error: unknown): void {
  if (error) db.collections.forEach((collection) => (collection.dirty = true));
}
