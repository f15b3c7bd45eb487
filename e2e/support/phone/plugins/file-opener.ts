import { existsSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { type Plugin, Refusal, type RunningApp } from '../plugin';

export const fileOpener = ({ phone }: RunningApp): Plugin => ({
  open: ({ filePath }: { filePath: string }) => {
    const file = filePath.startsWith('/') ? filePath : fileURLToPath(filePath);
    if (!existsSync(file)) throw new Refusal('File does not exist', '9');
    phone.openedFiles.push(file);
  },
});
