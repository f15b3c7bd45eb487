import { notFound } from '../http/refusal';
import type { Call, Routes } from '../http/routes';
import { fields, type Fields, flag, list, number, numbers, text } from '../http/values';
import { checkListItem } from '../present/check-list';
import type { Text } from '../seed/text';
import type { Account } from '../state/account';
import { freshCopy, newCheckListItem } from '../state/check-list';
import type { CheckListItem, CheckListParameter, Issue, StoredFile } from '../state/issues';
import { issueOf } from './issues';
import { once } from './once';
import { takeUploaded } from './uploads';

const REQUIRED: Text = ['Заполните обязательные поля пункта', 'Fill in the required fields of the point'];
const DONE: Text = ['Выполненный пункт нельзя удалить', 'A point that is done cannot be deleted'];

const KINDS: readonly CheckListParameter['kind'][] = ['text', 'string', 'quantity', 'files'];

interface Place {
  item: CheckListItem;
  /** The list that the item stands in. */
  neighbours: CheckListItem[];
}

function findItem(items: CheckListItem[], id: number): Place | undefined {
  const item = items.find((candidate) => candidate.id === id);
  if (item) return { item, neighbours: items };
  return items.map(({ children }) => findItem(children, id)).find((place) => place !== undefined);
}

function placeOf(call: Call): Place {
  const place = findItem(issueOf(call).checkList, Number(call.params['item']));
  if (!place) throw notFound();
  return place;
}

const record = (call: Call, item: CheckListItem) => checkListItem(call, issueOf(call), item)[0];

function check(call: Call): object {
  const { account, user, body } = call;
  const { item } = placeOf(call);
  if (item.checked) return { state_mismatch_error: true };

  const sent = fields(body['item_parameters']);
  // A missing value stays as it is, an empty one is deleted.
  const valueOf = ({ kind, value }: CheckListParameter) => (kind in sent ? sent[kind] : value);
  const missing = item.parameters.some((parameter) => parameter.required && !list(valueOf(parameter)).length);
  const option = item.options.find(({ id }) => id === number(sent['completion_option_id']));
  if (missing || (item.options.length && !option)) return { errors: account.say(REQUIRED) };

  for (const parameter of item.parameters) {
    const isNewFileList = parameter.kind === 'files' && 'files' in sent;
    parameter.value = isNewFileList
      ? filesOf(account, parameter.value, numbers(sent['files']))
      : valueOf(parameter);
  }
  item.checked = true;
  item.checkedBy = user.name;
  item.checkedAt = account.time();
  item.result = option?.kind ?? 'success';
  return { updatedItem: record(call, item) };
}

/** The point's own files and newly uploaded ones, in the order of the ids. */
function filesOf(account: Account, held: unknown, ids: number[]): StoredFile[] {
  const kept = (held ?? []) as StoredFile[];
  const uploaded = takeUploaded(
    account,
    ids.filter((id) => !kept.some((file) => file.id === id)),
  );
  const files = [...kept, ...uploaded];
  return ids.flatMap((id) => files.find((file) => file.id === id) ?? []);
}

function uncheck(call: Call): object {
  const { item } = placeOf(call);
  if (!item.checked) return { state_mismatch_error: true };
  Object.assign(item, { checked: false, checkedBy: null, checkedAt: null, result: null });
  return { updatedItem: record(call, item) };
}

/** Changes a point as the item form describes it. */
function edit(account: Account, item: CheckListItem, body: Fields): void {
  item.name = text(body['name']);
  item.required = flag(body['required']);
  item.visibleForClients = flag(body['visible_for_clients']);
  item.plannedHours = number(body['planned_execution_in_hours']) ?? null;
  item.requiredFrom = numbers(body['statuses_with_from_transition_ids']);
  item.requiredTo = numbers(body['statuses_with_to_transition_ids']);
  item.parameters = merged(account, item.parameters, body['parameters_attributes']).map((sent) => ({
    id: sent.id,
    kind: KINDS.find((kind) => kind === sent.fields['param_type']) ?? 'text',
    name: text(sent.fields['name']),
    required: flag(sent.fields['required']),
    value: item.parameters.find(({ id }) => id === sent.id)?.value ?? null,
  }));
  item.options = merged(account, item.options, body['completion_options_attributes']).map((sent) => ({
    id: sent.id,
    kind: sent.fields['kind'] === 'failed' ? 'failed' : 'success',
    label: text(sent.fields['label']),
  }));
}

function merged(account: Account, known: { id: number }[], sent: unknown): { id: number; fields: Fields }[] {
  return list(sent)
    .map(fields)
    .filter((entry) => !flag(entry['_destroy']))
    .map((entry) => ({
      id: known.find(({ id }) => id === entry['id'])?.id ?? account.ids.next(),
      fields: entry,
    }));
}

function addTemplate(account: Account, issue: Issue, id: number): object {
  const template = account.checkListTemplates.withId(id);
  if (!template) throw notFound();
  issue.checkList.push(...template.items.map((item) => freshCopy(account, item)));
  return { status: 'success' };
}

export const checkListRoutes: Routes = {
  'GET issues/:issue/check_lists/items': (call) => issueOf(call).checkList.map((item) => record(call, item)),
  'GET issues/:issue/check_lists/items/:item': (call) => record(call, placeOf(call).item),
  'GET issues/:issue/check_lists/items/:item/edit': (call) => record(call, placeOf(call).item),
  'GET issues/:issue/check_lists/items/new': ({ account }) => ({
    final_statuses: account.statuses.rows
      .filter(({ code }) => ['completed', 'closed'].includes(code))
      .map(({ id, name }) => ({ id, name })),
  }),

  'PATCH issues/:issue/check_lists/items/:item': (call) =>
    call.body['action_type'] === 'uncheck'
      ? uncheck(call)
      : once(
          call,
          call.body['async_action_params'],
          () => check(call),
          () => ({ updatedItem: record(call, placeOf(call).item) }),
        ),

  'POST issues/:issue/check_lists/items': (call) => {
    const item = newCheckListItem(call.account, '');
    edit(call.account, item, call.body);
    issueOf(call).checkList.push(item);
    return { updatedItem: record(call, item) };
  },
  'PATCH issues/:issue/check_lists/item_updates/:item': (call) => {
    const { item } = placeOf(call);
    edit(call.account, item, call.body);
    return { updatedItem: record(call, item) };
  },
  'POST issues/:issue/check_lists/items/:item/duplicates': (call) => {
    const { item, neighbours } = placeOf(call);
    neighbours.splice(neighbours.indexOf(item) + 1, 0, freshCopy(call.account, item));
    return { status: 'success' };
  },
  'DELETE issues/:issue/check_lists/items/:item': (call) => {
    const { item, neighbours } = placeOf(call);
    if (item.checked) return { errors: call.account.say(DONE) };
    neighbours.splice(neighbours.indexOf(item), 1);
    return { status: 'success' };
  },

  // The app expects the list inside another list.
  'GET collections/issues/check_lists/required_statuses': ({ account }) => [
    account.statuses.rows.map(({ id, name }) => ({ id, name })),
  ],
  'POST issues/:issue/check_lists/templates': (call) =>
    addTemplate(call.account, issueOf(call), number(call.body['template_id']) ?? 0),
  'GET collections/issues/check_lists/grouped_templates': ({ account, query }) => {
    const search = text(query['search']).toLowerCase();
    const parent = number(query['parent_id']);
    const groupName = (id: number) => account.workTypeGroups.withId(id)?.name ?? '';
    const templates = account.checkListTemplates.rows
      .filter(({ groupId, name }) => (search ? name.toLowerCase().includes(search) : groupId === parent))
      .map(({ id, name, groupId }) => ({
        id,
        name,
        type: 'template',
        isParent: false,
        path: [{ name: groupName(groupId) }],
      }));
    if (search) return { ROOT: templates };
    if (parent !== undefined) return { [parent]: templates };
    const groups = account.workTypeGroups.rows
      .filter(({ id }) => account.checkListTemplates.rows.some(({ groupId }) => groupId === id))
      .map(({ id, name }) => ({ id, name, type: 'group', isParent: true, path: [] }));
    return { ROOT: groups };
  },
};
