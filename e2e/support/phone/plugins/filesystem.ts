import {
  appendFileSync,
  existsSync,
  mkdirSync,
  readdirSync,
  readFileSync,
  renameSync,
  rmdirSync,
  rmSync,
  statSync,
  unlinkSync,
  writeFileSync,
} from 'node:fs';
import { basename, dirname, join } from 'node:path';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { type Plugin, Refusal, type RunningApp } from '../plugin';
import { fetchNatively } from './http';

interface Place {
  path: string;
  directory?: string;
}
type Contents = Place & { data: string; encoding?: string; recursive?: boolean };
type Move = { from: string; to: string; directory?: string; toDirectory?: string };

const CODES = { path: 6, missing: 8, exists: 10, parent: 11, children: 12, other: 13 };

export const filesystem = ({ phone, notify }: RunningApp): Plugin => {
  const { folder, system } = phone;
  const fileAt = ({ path, directory }: Place) => {
    const parent = directory && folder.directory(directory);
    if (parent) return join(parent, path);
    if (path.startsWith('content:')) return folder.sharedFile(path);
    if (!URL.canParse(path) && !path.startsWith('/')) throw refusal('path', `Invalid '${path}' path.`);
    return path.startsWith('/') ? path : fileURLToPath(path);
  };
  /** An iPhone says "does not exist" only of a file that should be deleted. */
  const existing = (place: Place, method: string) => {
    const file = fileAt(place);
    if (existsSync(file)) return file;
    const isTold = system === 'android' || method === 'deleteFile';
    const message = `'${method}' failed because file at '${file}' does not exist.`;
    throw refusal(isTold ? 'missing' : 'other', message);
  };
  const put = (contents: Contents, write: typeof appendFileSync) => {
    const file = fileAt(contents);
    if (contents.recursive) mkdirSync(dirname(file), { recursive: true });
    if (!existsSync(dirname(file))) throw refusal('parent', 'Missing parent directory');
    write(file, contents.encoding ? contents.data : Buffer.from(contents.data, 'base64'));
    return file;
  };

  return {
    getUri: (place: Place) => ({ uri: pathToFileURL(fileAt(place)).href }),
    stat: (place: Place) => describe(existing(place, 'stat')),
    readdir: (place: Place) => {
      const directory = existing(place, 'readdir');
      return { files: readdirSync(directory).map((name) => describe(join(directory, name))) };
    },
    readFile: (place: Place & { encoding?: string }) => ({
      data: readFileSync(existing(place, 'readFile'), place.encoding ? 'utf8' : 'base64'),
    }),
    writeFile: (contents: Contents) => ({ uri: pathToFileURL(put(contents, writeFileSync)).href }),
    appendFile: (contents: Contents) => void put(contents, appendFileSync),
    deleteFile: (place: Place) => unlinkSync(existing(place, 'deleteFile')),
    mkdir: (place: Place & { recursive?: boolean }) => {
      const directory = fileAt(place);
      if (existsSync(directory)) throw refusal('exists', `Directory at '${directory}' already exists`);
      if (!place.recursive && !existsSync(dirname(directory)))
        throw refusal('parent', 'Missing parent directory');
      mkdirSync(directory, { recursive: true });
    },
    rmdir: (place: Place & { recursive?: boolean }) => {
      const directory = existing(place, 'rmdir');
      if (place.recursive) return rmSync(directory, { recursive: true });
      if (readdirSync(directory).length) throw refusal('children', 'Cannot delete directory with children');
      return rmdirSync(directory);
    },
    rename: ({ from, to, directory, toDirectory = directory }: Move) =>
      renameSync(existing({ path: from, directory }, 'rename'), fileAt({ path: to, directory: toDirectory })),
    /** For Android. An iPhone has another plugin for it. */
    downloadFile: async ({ url, progress, ...place }: Place & { url: string; progress?: boolean }) => {
      const response = await fetchNatively(phone, url);
      if (!response?.ok) throw new Refusal(`Error downloading file: ${url}`);
      const contents = Buffer.from(await response.arrayBuffer());
      writeFileSync(fileAt(place), contents);
      const sizes = { bytes: contents.length, contentLength: contents.length };
      if (progress) notify('Filesystem', 'progress', { url, ...sizes });
      return { path: fileAt(place) };
    },
  };
};

function refusal(reason: keyof typeof CODES, message: string): Refusal {
  return new Refusal(message, `OS-PLUG-FILE-${String(CODES[reason]).padStart(4, '0')}`);
}

function describe(file: string): object {
  const entry = statSync(file);
  return {
    name: basename(file),
    type: entry.isDirectory() ? 'directory' : 'file',
    ...{ size: entry.size, ctime: Math.round(entry.ctimeMs), mtime: Math.round(entry.mtimeMs) },
    uri: pathToFileURL(file).href,
  };
}
