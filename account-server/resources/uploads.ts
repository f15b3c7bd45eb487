import type { SentFile } from '../http/body';
import { Refusal } from '../http/refusal';
import type { Routes } from '../http/routes';
import { fields, flag, text } from '../http/values';
import type { Account } from '../state/account';
import type { StoredFile } from '../state/issues';

const UPLOAD = 'temp_attachment[attachment]';

/** Files are uploaded first. A later change names them by their ids. */
export const uploadRoutes: Routes = {
  'POST temp_attachments': ({ account, body, files }) => {
    const sent = files.get(`${UPLOAD}[attachment]`);
    if (!sent) throw new Refusal(422, { errors: 'No file' });
    const described = fields(fields(body['temp_attachment'])['attachment']);
    const { id } = storeFile(account, sent, text(described['description']), flag(described['is_public']));
    account.unusedFileIds.add(id);
    return { id };
  },
};

export function storeFile(account: Account, sent: SentFile, description = '', isPublic = false): StoredFile {
  return account.files.add({ ...sent, description, isPublic, createdAt: account.time() });
}

/** An uploaded file can be used by one change only. */
export function takeUploaded(account: Account, ids: number[]): StoredFile[] {
  const files = account.files.withIds(ids.filter((id) => account.unusedFileIds.has(id)));
  if (files.length !== ids.length) throw new Refusal(422, { errors: 'Unknown file' });
  ids.forEach((id) => account.unusedFileIds.delete(id));
  return files;
}
