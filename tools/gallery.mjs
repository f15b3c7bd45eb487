/* Takes a picture of every screen and state; words after the command choose some by their names. */
import { ensureInstalled } from './ensure-installed.mjs';
import { ensureDemoBuild } from './lib/demo-build.mjs';
import { PLAYWRIGHT, runOrExit } from './lib/run.mjs';

ensureInstalled();
await ensureDemoBuild();
const chosen = process.argv.slice(2);
await runOrExit(PLAYWRIGHT, [
  ...['test', '-c', 'e2e', '--project', 'gallery', '--reporter', 'list'],
  ...(chosen.length ? ['--grep', chosen.join('|')] : []),
]);
