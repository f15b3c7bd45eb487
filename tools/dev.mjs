/* Shows the app with a demo account; whatever is saved is built again and the page reloads. */
import { watch } from 'node:fs';
import { join } from 'node:path';
import { ensureInstalled } from './ensure-installed.mjs';
import { capture, NG, ROOT, runOrExit, start } from './lib/run.mjs';

const PAGE = 'dist/development';

ensureInstalled();
await runOrExit('tools/texts.mjs');

let pending;
watch(join(ROOT, 'src/texts'), () => {
  clearTimeout(pending);
  pending = setTimeout(async () => {
    const { code, output } = await capture('tools/texts.mjs');
    if (code !== 0) console.error(output);
  }, 100);
});

start(process.execPath, [NG, 'build', '--configuration', 'development', '--watch']);
await runOrExit('node_modules/tsx/dist/cli.mjs', [
  'watch',
  '--clear-screen=false',
  'account-server/main.ts',
  '--page',
  PAGE,
  '--reload',
  ...process.argv.slice(2),
]);
