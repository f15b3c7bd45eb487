import { notFound } from '../http/refusal';
import type { Call, Routes } from '../http/routes';
import { flag, numbers, text } from '../http/values';
import { historyFile } from '../present/files';
import { addComment } from '../state/history';
import type { HistoryEvent } from '../state/issues';
import { issueOf } from './issues';
import { once } from './once';
import { takeUploaded } from './uploads';

const PAGE = 10;
const FILES_SHOWN = 10;

function eventRecord({ account, user, origin }: Call, event: HistoryEvent) {
  const employee = account.employees.withId(event.authorId);
  const author = employee ?? account.contacts.withId(event.authorId);
  return {
    id: event.id,
    type: event.type,
    content: event.content,
    createdAt: event.createdAt,
    isPublic: event.isPublic,
    edited: false,
    sendToPartner: event.sendToPartner,
    attachmentsCount: event.files.length,
    attachments: event.files.slice(0, FILES_SHOWN).map((file) => historyFile(account, origin, file)),
    author: author && {
      id: author.id,
      sequentialId: author.number,
      fullName: author.name,
      avatarUrl: employee?.avatarUrl ?? null,
      type: employee ? 'Employee' : 'Contact',
      isCurrentUser: author.id === user.id,
      partnerName: null,
      position: author.position,
    },
  };
}

function eventOf(call: Call): HistoryEvent {
  const event = issueOf(call).history.find(({ id }) => id === Number(call.params['event']));
  if (!event) throw notFound();
  return event;
}

/** Newest first. The cursor is the time of the page's last event, and events of one instant stay together. */
function pageBefore(events: HistoryEvent[], cursor: string): HistoryEvent[] {
  const older = events.filter(({ createdAt }) => !cursor || createdAt < cursor).reverse();
  const last = older[PAGE - 1] as HistoryEvent | undefined;
  return last ? older.filter(({ createdAt }) => createdAt >= last.createdAt) : older;
}

export const historyRoutes: Routes = {
  'GET issues/:issue/history_events': (call) => {
    const { history } = issueOf(call);
    const events = pageBefore(history, text(call.query['from_date']));
    return {
      historyEvents: events.map((event) => eventRecord(call, event)),
      isLastPage: !events.length || events.at(-1) === history[0],
      fromDate: events.at(-1)?.createdAt ?? null,
    };
  },

  'GET issues/:issue/history_events/:event/attachments': (call) => ({
    attachments: eventOf(call)
      .files.slice(FILES_SHOWN)
      .map((file) => historyFile(call.account, call.origin, file)),
  }),

  'DELETE issues/:issue/history_events/:event/attachments/:file': (call) => {
    const issue = issueOf(call);
    const event = eventOf(call);
    const isOther = ({ id, number }: { id: number; number: number }) =>
      ![id, number].includes(Number(call.params['file']));
    event.files = event.files.filter(isOther);
    issue.files = issue.files.filter(isOther);
    return { status: 'success' };
  },

  'POST issues/:issue/history_events/comments_additions': (call) =>
    once(call, call.body['async_action_params'], () => {
      const { account, body, user } = call;
      const event = addComment(account, issueOf(call), user, {
        content: text(body['content']),
        isPublic: flag(body['is_public']),
        sendToPartner: flag(body['send_to_partner']),
        files: takeUploaded(account, numbers(body['temp_attachments_ids'])),
      });
      return { historyEvent: eventRecord(call, event) };
    }),

  'GET new_comment_form/users': ({ account, query }) => {
    const search = text(query['search']).toLowerCase();
    const users = account.employees.rows.filter(({ name }) => name.toLowerCase().includes(search));
    const mentions = users.slice(0, 10).map(({ number, name, avatarUrl, login, email }) => ({
      id: `@${login ?? `user${number}`}`,
      name,
      is_user: true,
      img_url: avatarUrl,
      login,
      email,
    }));
    return mentions.length ? [{ name: account.say(['Сотрудники', 'Employees']), users: mentions }] : [];
  },
};
