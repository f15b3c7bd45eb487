import type { FileInfo } from '@kit/attachments/attachment-upload';

/** A comment while it is being written. */
export interface NewEvent {
  text: string;
  isPublic: boolean;
  sendToPartner: boolean;
  publicForPartner: boolean;
  files: readonly FileInfo[];
}

/** What was added after a comment was sent. It is the beginning of the next one. */
export const addedSince = (sent: NewEvent, now: NewEvent): NewEvent => ({
  ...now,
  text: now.text.startsWith(sent.text) ? now.text.slice(sent.text.length) : now.text,
  files: now.files.filter((file) => !sent.files.includes(file)),
});

/** Joins two comments. The settings are those of the first. */
export const joined = (first: NewEvent, second: NewEvent): NewEvent => ({
  ...first,
  text: [first.text, second.text].filter(Boolean).join('\n'),
  files: [...first.files, ...second.files],
});
