import type { Call } from '../http/routes';
import type { Account } from '../state/account';
import type { CheckListItem, CheckListParameter, Issue, Status, StoredFile } from '../state/issues';
import { fileAddress } from './files';

/** All points of a check list, however deep; headers are not done by anybody. */
export function points(items: CheckListItem[]): CheckListItem[] {
  return items.flatMap((item) => [...(item.kind === 'point' ? [item] : []), ...points(item.children)]);
}

/** The points that must be checked before the ticket can take the status. */
export function openRequiredPoints(issue: Issue, target: Status): CheckListItem[] {
  return points(issue.checkList).filter(
    ({ required, checked, requiredFrom, requiredTo }) =>
      required && !checked && (requiredFrom.includes(issue.statusId) || requiredTo.includes(target.id)),
  );
}

type Context = Pick<Call, 'account' | 'origin'>;

/**
 * An item with everything below it.
 *
 * @param wanted only these points are returned, with the headers above them. The result may then be empty.
 */
export function checkListItem(
  context: Context,
  issue: Issue,
  item: CheckListItem,
  wanted?: Set<CheckListItem>,
): object[] {
  const children = item.children.flatMap((child) => checkListItem(context, issue, child, wanted));
  if (wanted && !wanted.has(item) && !children.length) return [];

  const parameter = (kind: CheckListParameter['kind']) => checkListParameter(context, item, kind);
  return [
    {
      id: item.id,
      issue_sequential_id: issue.number,
      position: positionOf(issue.checkList, item),
      name: item.name,
      item_type: item.kind,
      required: item.required,
      required_from_statuses: statusReferences(context.account, item.requiredFrom),
      required_to_statuses: statusReferences(context.account, item.requiredTo),
      visible_for_clients: item.visibleForClients,
      checked: item.checked,
      checked_by_user: item.checkedBy,
      checked_at: item.checkedAt,
      completion_result: item.result,
      completion_options: item.options.length ? item.options : null,
      planned_execution_in_hours: item.plannedHours,
      text_parameter: parameter('text'),
      string_parameter: parameter('string'),
      quantity_parameter: parameter('quantity'),
      files_parameter: parameter('files'),
      children,
    },
  ];
}

const statusReferences = (account: Account, ids: number[]) =>
  account.statuses.withIds(ids).map(({ id, name }) => ({ id, name }));

/** Counted from 1. */
function positionOf(items: CheckListItem[], wanted: CheckListItem): number {
  const index = items.indexOf(wanted);
  if (index !== -1) return index + 1;
  return items.map(({ children }) => positionOf(children, wanted)).find((position) => position > 0) ?? 0;
}

function checkListParameter(
  { account, origin }: Context,
  item: CheckListItem,
  kind: CheckListParameter['kind'],
) {
  const parameter = item.parameters.find((candidate) => candidate.kind === kind);
  if (!parameter) return null;
  const value =
    kind === 'files' && Array.isArray(parameter.value)
      ? (parameter.value as StoredFile[]).map((file) => parameterFile(account, origin, file))
      : parameter.value;
  return { id: parameter.id, paramType: kind, name: parameter.name, required: parameter.required, value };
}

function parameterFile(account: Account, origin: string, file: StoredFile) {
  const address = file.contentType.startsWith('image/') ? origin + fileAddress(account, file) : null;
  return {
    id: file.id,
    fileName: file.fileName,
    type: file.contentType,
    size: file.bytes.length,
    previewUrl: address,
    thumbPreviewUrl: address,
  };
}
