import type { Page, Route } from '@playwright/test';
import { existsSync, readFileSync } from 'node:fs';
import { extname } from 'node:path';
import type { Phone } from './phone';

const FILE = '/_capacitor_file_';
/** For files that another Android app has handed over. */
const CONTENT = '/_capacitor_content_';
const TYPES: Record<string, string> = {
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.mp4': 'video/mp4',
  '.pdf': 'application/pdf',
};

/** Gives the web view the phone's files, as the shell does. */
export async function serveFiles(page: Page, { system, folder }: Phone): Promise<void> {
  const serve = (route: Route, path: string) => {
    if (existsSync(path)) return route.fulfill({ body: readFileSync(path), contentType: typeOf(path) });
    return system === 'ios' ? route.abort() : route.fulfill({ status: 404 });
  };
  const pathAfter = (prefix: string, route: Route) =>
    new URL(route.request().url()).pathname.replace(prefix, '');
  await page.route(`**${FILE}/**`, (route) => serve(route, decodeURIComponent(pathAfter(FILE, route))));
  await page.route(`**${CONTENT}/**`, (route) =>
    serve(route, folder.sharedFile(`content:/${pathAfter(CONTENT, route)}`)),
  );
}

/** An iPhone takes a file without an extension for a page. */
function typeOf(path: string): string {
  const extension = extname(path).toLowerCase();
  return extension ? (TYPES[extension] ?? 'application/octet-stream') : 'text/html';
}
