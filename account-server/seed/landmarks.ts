/*
 * Adds five hand-made tickets with the fixed numbers of LANDMARKS, so that other code can refer to
 * them. Each builder calls landmark(), which creates a plain ticket and throws if it gets another
 * number than expected, and then overwrites the fields that make the ticket special. The builders
 * draw on rows that must already be seeded, among them employees, companies, sites, equipment and
 * the tickets of issues.ts. Files go through addFile(), which keeps them both in the account and
 * on the ticket.
 */
import moment from 'moment-timezone';
import type { Account } from '../state/account';
import { newCheckListItem } from '../state/check-list';
import type { CheckListItem, CheckListParameter, HistoryEvent, Issue, StoredFile } from '../state/issues';
import { newIssue } from '../state/new-issue';
import { fileAddress } from '../present/files';
import { photo } from './photo';
import { signature } from './signature';
import type { Say, Text } from './text';

/** Tickets that show what is rare among the others, by their numbers. Journeys go to them. */
export const LANDMARKS = {
  /** A check list of three levels with every kind of value, pictures in the description, a tree of equipment. */
  checkList: 1261,
  /** Sixty events: comments with many files, odd file names, markup of every sort. A partner has sent it. */
  longHistory: 1262,
  /** Three pages of nested tickets, and a partner who does the work. */
  parent: 1263,
  /** May be handed to a partner. Somebody else has it, with helpers and onlookers of every sort. */
  partner: 1264,
  /** Comes again each week; the ticket before it is deleted. */
  repeated: 1265,
} as const;

/**
 * Tickets put under the parent ticket.
 */
const NESTED = 45;
const EVENTS = 60;

/**
 * The order of the calls has to follow the numbers in LANDMARKS, since each call takes the next
 * free number.
 */
export function seedLandmarks(account: Account, say: Say): void {
  checkListTicket(account, say);
  longHistoryTicket(account, say);
  parentTicket(account, say);
  partnerTicket(account, say);
  repeatedTicket(account, say);
}

/**
 * Makes the common part of a landmark: in progress, assigned to the first employee, at the first
 * site of the given company. That company is given by its number, not by its index. Site, contract
 * and contact become null where the company has none, and callers may override what they need on
 * the returned ticket.
 */
function landmark(
  account: Account,
  number: number,
  title: string,
  description: string,
  company: number,
): Issue {
  const [user] = account.employees.rows;
  const aim = account.aims.rows.find(({ companyId }) => companyId === account.companies.get(company).id);
  // The creation time follows from the number: 1261 lies five hours back and 1265 one hour, so
  // these tickets are newer than the ones from issues.ts and keep their order among themselves.
  const issue = newIssue(account, {
    title,
    description: `<p>${description}</p>`,
    typeId: account.workTypes.rows[2].id,
    priorityId: account.priorities.rows[1].id,
    statusId: account.statusWithCode('in_progress').id,
    createdAt: account.time(moment().subtract(LANDMARKS.repeated - number + 1, 'hours')),
    assigneeId: user.id,
    groupId: user.groupIds[0],
    companyId: aim?.companyId ?? null,
    aimId: aim?.id ?? null,
    agreementId: account.agreements.rows.find(({ aimIds }) => aim && aimIds.includes(aim.id))?.id ?? null,
    contactId: account.contacts.rows.find(({ companyId }) => companyId === aim?.companyId)?.id ?? null,
  });
  // Stops the seeding as soon as the count of earlier tickets or the order of the builders
  // changes, instead of leaving the constants to point at the wrong tickets.
  if (issue.number !== number) throw new Error(`"${title}" stands at ${issue.number}, not at ${number}`);
  return issue;
}

function addFile(account: Account, issue: Issue, fileName: string, contentType = 'image/png'): StoredFile {
  // The number of files already on the ticket selects the picture, so successive images ask for
  // different ones. Any other type just holds its own file name as text.
  const bytes = contentType === 'image/png' ? photo(issue.files.length) : Buffer.from(`${fileName}\n`);
  const file = account.files.add({
    fileName,
    contentType,
    bytes,
    description: '',
    isPublic: false,
    createdAt: issue.createdAt,
  });
  // Files attached to a comment or a check list come through here as well, so they also appear
  // among the ticket's own files.
  issue.files.push(file);
  return file;
}

function checkListTicket(account: Account, say: Say): void {
  const issue = landmark(
    account,
    LANDMARKS.checkList,
    say(['Плановое обслуживание холодильников', 'Yearly service of the refrigerators']),
    say([
      'Три витрины и камера. Фотографии с прошлого раза:',
      'Three cabinets and a freezer. Photos from last time:',
    ]),
    1,
  );
  for (let i = 1; i <= 3; i++) {
    const file = addFile(account, issue, `${say(['витрина', 'cabinet'])} ${i}.png`);
    // Appended after creation because the address needs the numbers of both the ticket and the
    // stored file.
    issue.description += `<p><img src="/issues/${issue.number}/attachments/${file.number}" /></p>`;
  }
  const [store] = account.equipment.rows;
  // Only direct children count: the unit was added first, then two parts, so the ticket ends up
  // with four items, the store included. This needs seedNestedEquipment to have run.
  const parts = account.equipment.rows.filter(({ parentId }) => parentId === store.id);
  issue.equipmentIds = [store, ...parts.slice(0, 3)].map(({ id }) => id);
  // The steps are made first and still empty; the last one brings values and two more pictures for
  // the ticket.
  issue.checkList = [...stepsOf(account, say), handover(account, say, issue)];
  // Keys are codes from ISSUE_PARAMETERS. Directory fields hold entry codes: spare_parts_2 is the
  // first filter, defects_2 and defects_3 are Broken wire and Short circuit. work_result, which
  // the form of the completed status lists, has no value here.
  issue.parameters = {
    way_in: say([
      '<p>Вход со двора, <strong>домофон 12</strong>. Схема: <a href="https://example.com/plan">план</a></p>',
      '<p>Enter from the yard, <strong>bell 12</strong>. See the <a href="https://example.com/plan">plan</a></p>',
    ]),
    visit_day: moment(issue.createdAt).add(3, 'days').format('YYYY/MM/DD'),
    parts_arrive: account.time(moment(issue.createdAt).add(2, 'days').hour(14).minute(30)),
    spare_part: 'spare_parts_2',
    defects: ['defects_2', 'defects_3'],
    client_signature: `data:image/png;base64,${signature().toString('base64')}`,
  };
}

function stepsOf(account: Account, say: Say): CheckListItem[] {
  // These three helpers bind the account and the language, so that the tree below reads as plain
  // data. Parameters and results take their ids from the account's counter, and every parameter
  // starts with a null value.
  const item = (name: Text, given?: Partial<CheckListItem>) => newCheckListItem(account, say(name), given);
  const value = (kind: CheckListParameter['kind'], name: Text, required = false): CheckListParameter => ({
    id: account.ids.next(),
    kind,
    name: say(name),
    required,
    value: null,
  });
  const result = (kind: 'success' | 'failed', label: Text) => ({
    id: account.ids.next(),
    kind,
    label: say(label),
  });
  // Steps refer to statuses by id, so the ids are looked up by code.
  const current = account.statusWithCode('in_progress').id;
  const completed = account.statusWithCode('completed').id;

  // Kept apart for legibility; placed under the Cabinets header below, its steps form the third
  // level.
  const cabinet = item(['Витрина у входа', 'Cabinet at the entrance'], {
    kind: 'header',
    children: [
      item(['Измерить температуру', 'Measure the temperature'], {
        parameters: [value('quantity', ['Градусы', 'Degrees'], true)],
        required: true,
        requiredTo: [completed],
      }),
      item(['Проверить уплотнение', 'Check the gasket'], {
        options: [result('success', ['Держит', 'Tight']), result('failed', ['Пропускает', 'Leaking'])],
      }),
      item(['Сфотографировать испаритель', 'Take a photo of the evaporator'], {
        parameters: [value('files', ['Фотографии', 'Photos'], true)],
      }),
    ],
  });
  return [
    item(['Подготовка', 'Preparation'], {
      kind: 'header',
      children: [
        item(['Предупредить управляющего', 'Tell the manager'], { required: true, requiredFrom: [current] }),
        item(['Убрать товар', 'Take the goods out'], { plannedHours: 0.5 }),
      ],
    }),
    item(['Витрины', 'Cabinets'], { kind: 'header', children: [cabinet] }),
    item(['Записать номер пломбы', 'Write down the seal number'], {
      parameters: [value('string', ['Пломба', 'Seal']), value('text', ['Замечания', 'Remarks'])],
    }),
  ];
}

/** Asks for every kind of value, and has them from the last visit. */
function handover(account: Account, say: Say, issue: Issue): CheckListItem {
  // The same stored files serve as the value of the files parameter below and stay listed on the
  // ticket.
  const photos = [1, 2].map((i) => addFile(account, issue, `${say(['камера', 'freezer'])} ${i}.png`));
  // The shape of the value depends on the kind: a list of stored files for files, a number for
  // quantity, a string for the other two. Only the report number ends up required.
  const values: [CheckListParameter['kind'], Text, unknown][] = [
    [
      'text',
      ['', ''],
      say([
        'Дверь камеры подрегулирована.\nПодписал сменный мастер.',
        'Door of the freezer adjusted.\nSigned by the foreman.',
      ]),
    ],
    ['files', ['Фотографии камеры', 'Photos of the freezer'], photos],
    ['string', ['Номер акта', 'Report number'], 'A-117/2'],
    ['quantity', ['Хладагент, кг', 'Refrigerant, kg'], 12.345],
  ];
  return newCheckListItem(account, say(['Сдать работу', 'Hand over the work']), {
    parameters: values.map(([kind, name, value]) => ({
      id: account.ids.next(),
      kind,
      name: say(name),
      required: kind === 'string',
      value,
    })),
    options: [
      { id: account.ids.next(), kind: 'success', label: say(['Принято', 'Accepted']) },
      { id: account.ids.next(), kind: 'failed', label: say(['Есть замечания', 'With remarks']) },
    ],
  });
}

/**
 * Fills the history with uniform comments first and then reworks the last five of them into the
 * special cases.
 */
function longHistoryTicket(account: Account, say: Say): void {
  const issue = landmark(
    account,
    LANDMARKS.longHistory,
    say(['Касса зависает при возврате', 'Till freezes on refunds']),
    say(['Каждый второй возврат. Журналы приложены.', 'Every second refund. The logs are attached.']),
    5,
  );
  issue.extras = { client_info_available_for_partner: true };
  const text = (line: Text): string => `<p>${say(line)}</p>`;
  // Counts down so that the oldest event is pushed first and the newest, with i = 1, comes last.
  for (let i = EVENTS; i > 0; i--) {
    const said = text(
      i % 2 ? ['Повторилось после обеда.', 'It happened again after lunch.'] : ['Смотрю.', 'Looking.'],
    );
    issue.history.push(eventOf(account, i, said));
  }
  // The slice holds the same event objects as the history, so the assignments below change the
  // ticket itself. Index 0 is the oldest of the five and index 4 the newest event of all.
  const newest = issue.history.slice(-5);
  newest[0].files = Array.from({ length: 14 }, (_, i) =>
    addFile(account, issue, `${say(['касса', 'till'])} ${i + 1}.png`),
  );
  // The content type follows the ending of the name: the report counts as a PDF, the journal as
  // plain text.
  newest[1].files = ['../../journal.txt', say(['Акт осмотра, май.pdf', 'Report, May.pdf'])].map((name) =>
    addFile(account, issue, name, name.endsWith('pdf') ? 'application/pdf' : 'text/plain'),
  );
  newest[2].type = 'ChangeStatusEvent';
  // Uses the first two of the fourteen pictures, so the files have to be attached before this
  // comment is written.
  const [first, second] = newest[0].files.map((file) => `<img src="${fileAddress(account, file)}" />`);
  newest[3].content = `${text(['Так выглядит ошибка:', 'This is the error:'])}${first}${second}${spoiler(say)}`;
  // A page that ran the script would show it by its title turning into x.
  newest[4].content = `${text(['Прошивка 4.2 помогла.', 'Firmware 4.2 helped.'])}<script>document.title = "x"</script>`;
}

/**
 * Age sets the time, the visibility and the author. An age of 6 gives an event 66 minutes back,
 * public because 6 divides by three, and written by the third employee, as 6 % 4 is 2. At least
 * four employees are needed.
 */
function eventOf(account: Account, age: number, content: string): HistoryEvent {
  return {
    id: account.ids.next(),
    type: 'AddCommentEvent',
    content,
    createdAt: account.time(moment().subtract(age * 11, 'minutes')),
    isPublic: age % 3 === 0,
    sendToPartner: false,
    authorId: account.employees.rows[age % 4].id,
    files: [],
  };
}

/**
 * A collapsed block as the editor would leave it in a comment: the content is hidden by its inline
 * style until something opens it.
 */
const spoiler = (say: Say): string => `
<div class="ckeditor-spoiler">
  <div class="ckeditor-spoiler-title"><div class="ckeditor-spoiler-toggle ckeditor-spoiler-show-icon"></div>
    ${say(['Журнал', 'Log'])}</div>
  <div class="ckeditor-spoiler-content" style="display: none"><pre><code>12:41:07 refund 0x1F: timeout</code></pre></div>
</div>`;

function parentTicket(account: Account, say: Say): void {
  const parent = landmark(
    account,
    LANDMARKS.parent,
    say(['Открытие нового магазина', 'Opening of a new shop']),
    say(['Все работы до открытия собраны здесь.', 'All the work until the opening is gathered here.']),
    13,
  );
  // Takes the oldest tickets, which were seeded long before the parent, so it cannot become its
  // own child.
  for (const issue of account.issues.rows.slice(0, NESTED)) issue.parentId = parent.id;
  // The partner's ticket shows the name and color of this account's own status, copied rather than
  // linked.
  const { name, color } = account.statusWithCode('in_progress');
  parent.extras = {
    partner_issue: {
      partner_account_name: 'glass-master',
      partner_name: say(['Стёкла и фасады', 'Glass and fronts']),
      sequential_id: 17,
      status: { name, color },
    },
  };
}

function partnerTicket(account: Account, say: Say): void {
  const issue = landmark(
    account,
    LANDMARKS.partner,
    say(['Заменить стекло на фасаде', 'Replace a pane of the front']),
    say(['Своих стекольщиков нет, отдаём партнёру.', 'We have no glaziers, a partner does it.']),
    6,
  );
  issue.extras = { can_send_issue_to_partner: true, can_set_public_for_partner: true };
  // Replaces the first employee, whom landmark() had assigned, with the second. The third and
  // fourth become helpers and the fifth and sixth observers, so nobody has two roles.
  const [, assignee, ...others] = account.employees.rows;
  issue.assigneeId = assignee.id;
  issue.groupId = assignee.groupIds[0];
  issue.coexecutors = others
    .slice(0, 2)
    .map(({ id, groupIds }) => ({ id: account.ids.next(), userId: id, groupId: groupIds[0] ?? null }));
  issue.observerIds = others.slice(2, 4).map(({ id }) => id);
  issue.observerGroupIds = [account.groups.rows[0].id];
  // The ticket's own contact also observes it; without a contact the list stays empty.
  issue.contactObserverIds = issue.contactId ? [issue.contactId] : [];
}

function repeatedTicket(account: Account, say: Say): void {
  const issue = landmark(
    account,
    LANDMARKS.repeated,
    say(['Еженедельный запуск генератора', 'Weekly test run of the generator']),
    say(['Пятнадцать минут под нагрузкой.', 'Fifteen minutes under load.']),
    9,
  );
  // The next repeat lies a week ahead, in line with a period of one week. The link to the earlier
  // ticket is an empty object, so it is present but carries no number.
  issue.extras = {
    repeat_at: account.time(moment().add(7, 'days')),
    repeat_period_type: 'weeks',
    repeat_period: 1,
    repeated_from_issue: {},
    copy_checklist_from_previous: true,
  };
}
