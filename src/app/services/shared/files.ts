export async function fetchBlob(address: string): Promise<Blob> {
  const response = await fetch(address);
  return response.blob();
}

/** The directory's part is taken as it is; the name may hold any character. */
export function joinFileUri(directoryUri: string, fileName: string): string {
  return directoryUri + encodeURIComponent(fileName);
}

/** Whether some file is neither on the server nor on the phone any more. */
export function hasMissingFiles(files: readonly { id?: unknown; file?: unknown }[]): boolean {
  return files.some(({ id, file }) => !id && !file);
}
