import type { Routes } from '../http/routes';
import { flag, number } from '../http/values';
import { historyFile } from '../present/files';
import type { Text } from '../seed/text';
import { issueOf, wholeIssue } from './issues';

const PARTNERS: readonly { name: string; partnership: Text }[] = [
  { name: 'glass-master', partnership: ['Стёкла и фасады', 'Glass and fronts'] },
  { name: 'lift-plus', partnership: ['Лифты', 'Lifts'] },
];

/** Companies that take tickets over. */
export const partnershipRoutes: Routes = {
  'GET issues/:issue/partnerships/new': (call) => ({
    partnerships: PARTNERS.map(({ name, partnership }, i) => ({
      id: i + 1,
      name,
      partnershipName: call.account.say(partnership),
    })),
    attachments: issueOf(call).files.map((file) => {
      const { checkListItemName: _, ...shown } = historyFile(call.account, call.origin, file);
      return { ...shown, previewUrl: shown.thumbnailUrl };
    }),
  }),

  'POST issues/:issue/partnerships': (call) => {
    const { account, body } = call;
    const issue = issueOf(call);
    const partner = PARTNERS[(number(body['partner_id']) ?? 1) - 1] ?? PARTNERS[0];
    const { name, color } = account.statusWithCode('opened');
    issue.extras = {
      ...issue.extras,
      can_send_issue_to_partner: false,
      client_info_available_for_partner: flag(body['client_info_available_for_partner']),
      partner_issues_ids: [account.ids.next()],
      partner_issue: {
        partner_account_name: partner.name,
        partner_name: account.say(partner.partnership),
        sequential_id: 17,
        status: { name, color },
      },
    };
    return wholeIssue(call);
  },
};
