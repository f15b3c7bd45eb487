/** The kinds of files that have an icon of their own, each with the MIME types that belong to it. */
const KINDS = {
  svg: /^image\/svg/,
  image: /^image\//,
  audio: /^audio\//,
  video: /^video\//,
  pdf: /^application\/pdf$/,
  excel: /spreadsheet|ms-?excel|^text\/csv$/,
  word: /msword|wordprocessing|^application\/(rtf|vnd\.oasis\.opendocument\.text)/,
  powerpoint: /powerpoint|presentation/,
  archive: /zip|compressed|-tar$|-rar|x-bzip/,
  document: /^text\//,
} as const;

export type ContentTypeName = keyof typeof KINDS | 'file';

/** "file" for every MIME type that no kind knows. */
export function contentTypeName(contentType: string | null | undefined): ContentTypeName {
  const type = (contentType ?? '').toLowerCase();
  const names = Object.keys(KINDS) as (keyof typeof KINDS)[];
  return names.find((name) => KINDS[name].test(type)) ?? 'file';
}
