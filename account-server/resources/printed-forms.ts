import type { Account } from '../state/account';
import { number } from '../http/values';
import { notFound } from '../http/refusal';
import type { Call, Routes } from '../http/routes';
import { fileAddress } from '../present/files';
import { pdf } from '../seed/pdf';
import type { Text } from '../seed/text';
import type { StoredFile } from '../state/issues';
import { issueOf } from './issues';
import { storeFile } from './uploads';

const FORMS: readonly Text[] = [
  ['Акт выполненных работ', 'Report of the work done'],
  ['Наряд на работу', 'Work order'],
];

/** Publishes one message on a channel. */
export type Publish = (channel: string, message: object) => void;

const formsOf = (account: Account) =>
  FORMS.map((name, i) => ({
    id: account.roles.rows[0].id + i,
    sequentialId: i + 1,
    name: account.say(name),
  }));

function print({ account, params }: Call, issueNumber: number): StoredFile {
  const form = formsOf(account).find(({ sequentialId }) => sequentialId === Number(params['form']));
  if (!form) throw notFound();
  return storeFile(account, {
    fileName: `${form.name} ${issueNumber}.pdf`,
    contentType: 'application/pdf',
    bytes: pdf(`${issueNumber}`),
  });
}

export function printedFormRoutes(publish: Publish): Routes {
  const answerOn = (account: Account, message: object) => {
    const responseChannelAddress = `/printed_forms/${account.ids.next()}`;
    publish(responseChannelAddress, message);
    return { responseChannelAddress };
  };

  return {
    'GET issues/:issue/printed_forms': ({ account, query }) =>
      (number(query['page']) ?? 1) === 1 ? formsOf(account) : [],

    'POST issues/:issue/printed_forms/:form/downloads': (call) => {
      const file = print(call, issueOf(call).number);
      const fileUrl = call.origin + fileAddress(call.account, file);
      return answerOn(call.account, { fileUrl, fileName: file.fileName });
    },
    'POST issues/:issue/printed_forms/:form/attachments': (call) => {
      const { id, fileName, bytes, contentType } = print(call, issueOf(call).number);
      call.account.unusedFileIds.add(id);
      return answerOn(call.account, { id, fileName, fileSize: bytes.length, fileType: contentType });
    },
  };
}
