export interface ChosenFile {
  name: string;
  type: string;
  /** In base64. */
  contents: string;
}

/** Runs in the page. Journeys choose in the browser's own window, on a phone as elsewhere. */
export async function chooseInBrowser(): Promise<ChosenFile[]> {
  const input = Object.assign(document.createElement('input'), { type: 'file', multiple: true });
  await new Promise((resolve) => {
    input.addEventListener('change', resolve);
    input.addEventListener('cancel', resolve);
    input.click();
  });
  return Promise.all(
    [...input.files!].map(async (file) => {
      const bytes = new Uint8Array(await file.arrayBuffer());
      const contents = btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
      return { name: file.name, type: file.type, contents };
    }),
  );
}
