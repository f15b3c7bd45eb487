/* Builds the app for phones. The start page tells the error reports which build they come from. */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ensureInstalled } from './ensure-installed.mjs';
import { NG, ROOT, runOrExit } from './lib/run.mjs';

const START_PAGE = join(ROOT, 'dist/production/index.html');

ensureInstalled();
await runOrExit('tools/texts.mjs');
await runOrExit(NG, ['build', ...process.argv.slice(2)]);
await runOrExit('tools/join-scripts.mjs', ['dist/production']);

const { version } = JSON.parse(readFileSync(join(ROOT, 'package.json'), 'utf8'));
const meta = {
  'access-token': process.env.ERROR_TRACKER_TOKEN ?? '',
  environment: 'production',
  'version-name': version,
};
let page = readFileSync(START_PAGE, 'utf8');
for (const [name, value] of Object.entries(meta)) {
  page = page.replace(new RegExp(`data-${name}=".*?"`), () => `data-${name}="${value}"`);
}
writeFileSync(START_PAGE, page);
