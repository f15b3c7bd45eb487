/* Takes a picture of every screen and state; words after the command choose some by their names. */
import { ensureInstalled } from './ensure-installed.mjs';
import { ensureDemoBuild } from './lib/demo-build.mjs';
import { PLAYWRIGHT, runOrExit } from './lib/run.mjs';

ensureInstalled();
await ensureDemoBuild();
const words = process.argv.slice(2);
const chosen = words.filter((word) => !word.startsWith('-'));
await runOrExit(PLAYWRIGHT, [
  ...['test', '-c', 'e2e', '--project', 'gallery', '--reporter', 'list'],
  ...words.filter((word) => word.startsWith('-')),
  ...(chosen.length ? ['--grep', chosen.join('|')] : []),
]);
