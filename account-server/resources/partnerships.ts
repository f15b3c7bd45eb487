import type { Routes } from '../http/routes';
import { list, number, text } from '../http/values';
import { notFound, Refusal } from '../http/refusal';
import { historyFile } from '../present/files';
import type { Text } from '../seed/text';
import type { Account } from '../state/account';
import { issueOf, wholeIssue } from './issues';

const PARTNERS: readonly { name: string; partnership: Text }[] = [
  { name: 'glass-master', partnership: ['Стёкла и фасады', 'Glass and fronts'] },
  { name: 'lift-plus', partnership: ['Лифты', 'Lifts'] },
];

const NOT_POSSIBLE: Text = [
  'Заявку нельзя передать партнёру',
  'The ticket cannot be transferred to a partner',
];

/** The most files that go along with a ticket. */
const MAX_FILES = 20;

/** The client of a ticket that came from a partner. */
const clientInfo = (say: Account['say']) => ({
  company: {
    name: say(['Гостиница «Волна»', 'Wave Hotel']),
    phone: '+7 495 555-01-42',
    site: 'https://wave-hotel.example.com',
    email: 'office@wave-hotel.example.com',
    address: say(['Москва, Набережная улица, 12', '12 Embankment Street, Moscow']),
  },
  contact: {
    name: say(['Мария Орлова', 'Maria Orlova']),
    mobile_phone: '+7 916 555-01-43',
    email: 'orlova@wave-hotel.example.com',
    position: say(['Управляющая', 'Manager']),
  },
  maintenance_entity: {
    name: say(['Стойка регистрации', 'Front desk']),
    comment: say([
      '<p>Вход со двора, охрана звонит <strong>управляющей</strong>.</p><script>document.title = "x"</script>',
      '<p>Enter from the yard, the guard calls <strong>the manager</strong>.</p><script>document.title = "x"</script>',
    ]),
  },
  equipments: [
    { display_name: say(['Кассовый аппарат', 'Cash register']), comment: '' },
    {
      display_name: say(['Принтер чеков', 'Receipt printer']),
      comment: say(['<p>Запасной рулон в тумбе.</p>', '<p>A spare roll is in the cabinet.</p>']),
    },
  ],
});

/** Partners who take over tickets, and send their own. */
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
    const partner = PARTNERS[(number(body['partner_id']) ?? 0) - 1] as (typeof PARTNERS)[number] | undefined;
    const isPossible = issue.extras['can_send_issue_to_partner'] && text(body['title']).trim();
    if (!partner || !isPossible || list(body['attachment_ids']).length > MAX_FILES) {
      throw new Refusal(422, { errors: account.say(NOT_POSSIBLE) });
    }
    const { name, color } = account.statusWithCode('opened');
    issue.extras = {
      ...issue.extras,
      can_send_issue_to_partner: false,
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

  'GET issues/:issue/clients': (call) => {
    if (!issueOf(call).extras['client_info_available_for_partner']) throw notFound();
    return clientInfo(call.account.say);
  },
};
