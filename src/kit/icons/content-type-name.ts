/** The file types that have an icon, each with its MIME types. */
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

/** Returns "file" for any other MIME type. */
export function contentTypeName(contentType: string | null | undefined): ContentTypeName {
  const type = (contentType ?? '').toLowerCase();
  const names = Object.keys(KINDS) as (keyof typeof KINDS)[];
  return names.find((name) => KINDS[name].test(type)) ?? 'file';
}
