/* Runs the browser journeys, or those that the words after the command choose. */
import { ensureInstalled } from './ensure-installed.mjs';
import { ensureDemoBuild } from './lib/demo-build.mjs';
import { PLAYWRIGHT, runOrExit } from './lib/run.mjs';

ensureInstalled();
await ensureDemoBuild();
await runOrExit(PLAYWRIGHT, ['test', '-c', 'e2e', '--project=journeys', ...process.argv.slice(2)]);
