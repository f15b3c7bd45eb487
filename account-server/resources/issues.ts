import { collection } from '../http/paging';
import type { Call, Routes } from '../http/routes';
import { text } from '../http/values';
import { issueRecord, placeOfIssue } from '../present/issue';
import type { Issue } from '../state/issues';
import { chosenIssues } from '../state/issue-filters';
import { equipmentTree } from '../present/equipment';

export const issueOf = ({ account, params }: Call): Issue => account.issues.get(params['issue']);

/** The whole ticket as it is now: what most changes answer. */
export const wholeIssue = (call: Call) => issueRecord(call.account, issueOf(call));

const page = (call: Call, issues: Issue[]) =>
  collection(issues, call.query, (issue) => issueRecord(call.account, issue));

export const issueRoutes: Routes = {
  'GET issues': (call) => page(call, chosenIssues(call)),
  'GET search/issues': (call) => {
    const search = text(call.query['search']).trim().toLowerCase();
    const isFound = ({ number, title, description }: Issue) =>
      `${number} ${title} ${description}`.toLowerCase().includes(search);
    return page(call, chosenIssues(call).filter(isFound));
  },
  'GET issues/maps/collections': (call) =>
    chosenIssues(call).flatMap((issue) => {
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
