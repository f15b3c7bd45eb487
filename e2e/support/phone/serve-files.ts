import type { Page } from '@playwright/test';
import { existsSync, readFileSync } from 'node:fs';
import { extname } from 'node:path';
import type { System } from './system';

const PREFIX = '/_capacitor_file_';
const TYPES: Record<string, string> = {
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.mp4': 'video/mp4',
  '.pdf': 'application/pdf',
};

/** Gives the web view the phone's files, as the shell does. */
export async function serveFiles(page: Page, system: System): Promise<void> {
  await page.route(`**${PREFIX}/**`, (route) => {
    const path = decodeURIComponent(new URL(route.request().url()).pathname).replace(PREFIX, '');
    if (existsSync(path)) return route.fulfill({ body: readFileSync(path), contentType: typeOf(path) });
    return system === 'ios' ? route.abort() : route.fulfill({ status: 404 });
  });
}

/** An iPhone takes a file without an extension for a page. */
function typeOf(path: string): string {
  const extension = extname(path).toLowerCase();
  return extension ? (TYPES[extension] ?? 'application/octet-stream') : 'text/html';
}
