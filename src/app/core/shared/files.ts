export async function fetchBlob(address: string): Promise<Blob> {
  const response = await fetch(address);
  return response.blob();
}

/** The folder's address is already encoded, the file's name is not. */
export function joinFileUri(directoryUri: string, fileName: string): string {
  return directoryUri + encodeURIComponent(fileName);
}

/** File systems allow 255 bytes; the rest is for what the app puts in front of the name. */
const LONGEST_NAME = 200;

/** Makes a name from outside safe for a path: no folders, no control characters, not too long. */
export function safeFileName(name: string): string {
  const ownName = name.replace(/^.*[/\\]/s, '').replace(/\p{Cc}/gu, '');
  if (/^\.*$/.test(ownName)) return 'file';
  const extension = /\.[^.]{1,10}$/.exec(ownName)?.[0] ?? '';
  const stem = Array.from(ownName.slice(0, ownName.length - extension.length)).slice(0, LONGEST_NAME);
  while (byteLength(stem.join('') + extension) > LONGEST_NAME) stem.pop();
  return stem.join('') + extension;
}

function byteLength(text: string): number {
  return new TextEncoder().encode(text).length;
}

/** Whether one of the files is neither on the server nor on the phone any more. */
export function hasMissingFiles(files: readonly { id?: unknown; file?: unknown }[]): boolean {
  return files.some(({ id, file }) => !id && !file);
}
