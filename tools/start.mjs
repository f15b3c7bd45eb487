/* Builds the app and shows it with a demo account. */
import { ensureInstalled } from './ensure-installed.mjs';
import { DEMO_PAGE, ensureDemoBuild } from './lib/demo-build.mjs';
import { runOrExit } from './lib/run.mjs';

ensureInstalled();
await ensureDemoBuild();
await runOrExit('node_modules/tsx/dist/cli.mjs', [
  'account-server/main.ts',
  '--page',
  DEMO_PAGE,
  ...process.argv.slice(2),
]);
