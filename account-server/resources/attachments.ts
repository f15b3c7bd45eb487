import type { SentFile } from '../http/body';
import { notFound } from '../http/refusal';
import type { Call, Routes } from '../http/routes';
import { fields, flag, text } from '../http/values';
import { attachment, fileAddress } from '../present/files';
import type { StoredFile } from '../state/issues';
import type { Row } from '../state/table';
import { storeFile } from './uploads';

interface Owner extends Row {
  files: StoredFile[];
}

/** The files of one kind of record. */
export function attachmentRoutes(path: string, type: string, ownerOf: (call: Call) => Owner): Routes {
  const fileOf = (call: Call): StoredFile => {
    const wanted = Number(call.params['file']);
    // Comments name a file by its `id`, all others by its number.
    const file = ownerOf(call).files.find(({ id, number }) => id === wanted || number === wanted);
    if (!file) throw notFound();
    return file;
  };

  return {
    [`GET ${path}/attachments`]: (call) => {
      const owner = ownerOf(call);
      return owner.files.map((file) => attachment(type, owner, file));
    },
    [`GET ${path}/attachments/:file`]: (call) => {
      const file = fileOf(call);
      return { ...attachment(type, ownerOf(call), file), url: call.origin + fileAddress(call.account, file) };
    },
    [`POST ${path}/attachments`]: (call) => {
      for (const [name, sent] of call.files) ownerOf(call).files.push(described(call, name, sent));
      return { success: true };
    },
    [`DELETE ${path}/attachments/:file`]: (call) => {
      const [owner, file] = [ownerOf(call), fileOf(call)];
      owner.files = owner.files.filter((other) => other !== file);
      return { success: true };
    },
  };
}

/** Reads what stands beside the file: `attachments[0][attachment]` goes with `attachments[0][description]`. */
function described({ account, body }: Call, name: string, sent: SentFile): StoredFile {
  const index = /\[(\d+)\]/.exec(name)?.[1] ?? '0';
  const about = fields(fields(body['attachments'])[index]);
  return storeFile(account, sent, text(about['description']), flag(about['is_public']));
}
