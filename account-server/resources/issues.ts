import { collection } from '../http/paging';
import { Refusal } from '../http/refusal';
import type { Call, Routes } from '../http/routes';
import { fields, list, text } from '../http/values';
import { issueRecord, placeOfIssue } from '../present/issue';
import type { Position } from '../state/clients';
import type { Issue } from '../state/issues';
import { chosenIssues } from '../state/issue-filters';
import { visibleTo } from '../state/visibility';
import { equipmentTree } from '../present/equipment';

export function issueOf({ account, user, params }: Call): Issue {
  const issue = account.issues.get(params['issue']);
  if (!visibleTo(account, user)(issue)) throw new Refusal(403);
  return issue;
}

/** The whole ticket as it is now: what most changes answer. */
export const wholeIssue = (call: Call) => issueRecord(call.account, issueOf(call));

const page = (call: Call, issues: Issue[]) =>
  collection(issues, call.query, (issue) => issueRecord(call.account, issue));

/** The tickets of an owner, sorted like every other ticket list. */
export const issuesOf = (call: Call, isOwn: (issue: Issue) => boolean) =>
  page(call, chosenIssues(call).filter(isOwn));

/** The map sends the corners of what it shows, each as "latitude,longitude". */
function areaOf(corners: unknown[]): (position: Position | null) => boolean {
  if (!corners.length) return () => true;
  const [latitudes, longitudes] = [0, 1].map((part) =>
    corners.map((corner) => Number(text(corner).split(',')[part])),
  );
  const isBetween = (value: number, limits: number[]) =>
    value >= Math.min(...limits) && value <= Math.max(...limits);
  return (position) =>
    position !== null && isBetween(position[0], latitudes) && isBetween(position[1], longitudes);
}

/** The map leads to what is still to do, unless it is asked for one ticket or one status. */
const asksForResolved = ({ query }: Call): boolean =>
  Object.keys(fields(query['selected_filters'])).some((key) => /^(id$|status_id)/.test(key));

export const issueRoutes: Routes = {
  'GET issues': (call) => {
    const isInside = areaOf(list(call.query['bounds']));
    return issuesOf(call, (issue) => isInside(placeOfIssue(call.account, issue)?.position ?? null));
  },
  'GET search/issues': (call) => {
    const search = text(call.query['search']).trim().toLowerCase();
    const isFound = ({ number, title, description }: Issue) =>
      `${number} ${title} ${description}`.toLowerCase().includes(search);
    return page(call, chosenIssues(call).filter(isFound));
  },
  'GET issues/maps/collections': (call) =>
    chosenIssues(call).flatMap((issue) => {
      if (issue.completedAt && !asksForResolved(call)) return [];
      const position = placeOfIssue(call.account, issue)?.position;
      return position ? [[issue.id, position, null]] : [];
    }),

  'GET issues/:issue': wholeIssue,
  'GET issues/:issue/nested_issues': (call) => {
    const { id } = issueOf(call);
    return page(
      call,
      chosenIssues(call).filter(({ parentId }) => parentId === id),
    );
  },
  'GET issues/:issue/equipments': (call) => equipmentTree(call.account, issueOf(call).equipmentIds),
};
