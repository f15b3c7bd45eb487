import { readdirSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { capture, NG, ROOT, runOrExit } from './run.mjs';

export const DEMO_PAGE = 'dist/demo';

const SOURCES = [
  'src',
  'angular.json',
  'package-lock.json',
  '.browserslistrc',
  'tsconfig.json',
  'tsconfig.app.json',
];

/** The time of the last change of a file or folder. Generated texts don't count. */
function lastChange(path) {
  const stats = statSync(path, { throwIfNoEntry: false });
  if (!stats) return 0;
  if (!stats.isDirectory()) return stats.mtimeMs;
  const names = readdirSync(path).filter((name) => name !== 'i18n');
  return Math.max(stats.mtimeMs, ...names.map((name) => lastChange(join(path, name))));
}

/** Builds the app for the account server, unless nothing changed since the last time. */
export async function ensureDemoBuild() {
  const built = lastChange(join(ROOT, DEMO_PAGE, 'index.html'));
  if (built > Math.max(...SOURCES.map((source) => lastChange(join(ROOT, source))))) return;
  await runOrExit('tools/texts.mjs');
  console.log('Building the app…');
  await buildOrExit(NG, ['build', '--configuration', 'demo']);
  await buildOrExit('tools/join-scripts.mjs', [DEMO_PAGE]);
}

async function buildOrExit(script, args) {
  const { code, output } = await capture(script, args);
  if (code === 0) return;
  console.error(output);
  // Deleted, since half a build would count as a complete one the next time.
  rmSync(join(ROOT, DEMO_PAGE), { recursive: true, force: true });
  process.exit(1);
}
