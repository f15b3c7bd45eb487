import { readFile } from 'node:fs/promises';
import { extname, join, normalize, resolve, sep } from 'node:path';
import manifest from '../../package.json' with { type: 'json' };

export interface PageFile {
  contentType: string;
  bytes: Buffer | string;
}

const TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.map': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.woff': 'font/woff',
  '.woff2': 'font/woff2',
};

/** Loads the page again as soon as a new build of it is there. */
const RELOADER = `<script>new EventSource('/control/builds').onmessage = () => location.reload();</script>`;

/** The built app. Every address without a file belongs to one of its screens. */
export class PageFiles {
  private readonly folder: string;

  constructor(
    folder: string,
    private readonly options: { environment: string; reloads: boolean },
  ) {
    this.folder = resolve(folder);
  }

  async read(path: string): Promise<PageFile | undefined> {
    const file = join(this.folder, normalize(decodeURIComponent(path)));
    const extension = extname(file);
    if (!extension || extension === '.html') return this.startPage();
    if (!file.startsWith(this.folder + sep)) return undefined;
    const bytes = await readFile(file).catch(() => undefined);
    return bytes && { contentType: TYPES[extension] ?? 'application/octet-stream', bytes };
  }

  private async startPage(): Promise<PageFile | undefined> {
    const html = await readFile(join(this.folder, 'index.html'), 'utf8').catch(() => this.notYetBuilt());
    if (html === undefined) return undefined;
    const named = html
      .replace(/data-environment=".*?"/, `data-environment="${this.options.environment}"`)
      .replace('data-version-name=""', `data-version-name="${manifest.version}"`);
    const bytes = this.options.reloads ? named.replace('</body>', `${RELOADER}</body>`) : named;
    return { contentType: TYPES['.html'], bytes };
  }

  private notYetBuilt(): string | undefined {
    return this.options.reloads ? '<body>The app is being built…</body>' : undefined;
  }
}
