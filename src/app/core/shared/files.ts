export async function fetchBlob(address: string): Promise<Blob> {
  const response = await fetch(address);
  return response.blob();
}

/** The directory's part is taken as it is; the name may hold any character. */
export function joinFileUri(directoryUri: string, fileName: string): string {
  return directoryUri + encodeURIComponent(fileName);
}

/** Leaves room, in the 255 bytes that file systems allow, for what the app puts in front of a name. */
const LONGEST_NAME = 200;

/** A name from outside as the last part of a path: it can't lead elsewhere, and the device can store it. */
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

/** Whether some file is neither on the server nor on the phone any more. */
export function hasMissingFiles(files: readonly { id?: unknown; file?: unknown }[]): boolean {
  return files.some(({ id, file }) => !id && !file);
}
