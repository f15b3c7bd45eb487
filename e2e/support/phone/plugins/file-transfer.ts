import { writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { type Plugin, Refusal, type RunningApp } from '../plugin';
import { fetchNatively } from './http';

interface Download {
  url: string;
  path: string;
  progress?: boolean;
}

export const fileTransfer = ({ phone, notify }: RunningApp): Plugin => ({
  downloadFile: async ({ url, path, progress }: Download) => {
    const response = await fetchNatively(phone, url);
    if (!response) throw refusal(8, 'Failed to connect to server.');
    if (!response.ok) throw refusal(10, 'The server answered with an error.', response.status);
    const contents = Buffer.from(await response.arrayBuffer());
    writeFileSync(fileURLToPath(path), contents);
    const sizes = { bytes: contents.length, contentLength: contents.length, lengthComputable: true };
    if (progress) notify('FileTransfer', 'progress', { type: 'download', url, ...sizes });
    return { path: fileURLToPath(path) };
  },
});

function refusal(number: number, message: string, httpStatus?: number): Refusal {
  const code = `OS-PLUG-FLTR-${String(number).padStart(4, '0')}`;
  return new Refusal(message, code, { code, message, httpStatus });
}
