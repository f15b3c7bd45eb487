import type { FileInfo } from '@kit/attachments/attachment-upload';

/** A comment while it is being written. */
export interface NewEvent {
  text: string;
  isPublic: boolean;
  sendToPartner: boolean;
  publicForPartner: boolean;
  files: readonly FileInfo[];
}

/** Two comments that meet in one form; the settings are those of the first. */
export const joined = (first: NewEvent, second: NewEvent): NewEvent => ({
  ...first,
  text: [first.text, second.text].filter(Boolean).join('\n'),
  files: [...first.files, ...second.files],
});
