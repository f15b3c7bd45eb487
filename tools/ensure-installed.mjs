/* Installs the packages that package-lock.json names, unless they are there already. */
import { execFileSync } from 'node:child_process';
import { existsSync, lstatSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { ROOT } from './lib/run.mjs';

const readPackages = (file) => JSON.parse(readFileSync(join(ROOT, file), 'utf8')).packages;

function isInstalled() {
  if (!existsSync(join(ROOT, 'node_modules/.package-lock.json'))) return false;
  const installed = readPackages('node_modules/.package-lock.json');
  return Object.entries(readPackages('package-lock.json')).every(
    // Packages for other systems are optional and never installed here.
    ([path, { version, optional }]) => path === '' || optional || installed[path]?.version === version,
  );
}

const isLinked = () => lstatSync(join(ROOT, 'node_modules'), { throwIfNoEntry: false })?.isSymbolicLink();

export function ensureInstalled() {
  if (isInstalled()) return;
  if (isLinked()) {
    console.warn('The linked node_modules differs from package-lock.json; install where it belongs.');
    return;
  }
  console.log('Installing packages…');
  execFileSync('npm', ['ci', '--include=dev', '--loglevel=error'], {
    cwd: ROOT,
    stdio: ['ignore', 'inherit', 'inherit'],
    shell: process.platform === 'win32',
  });
}

if (process.argv[1] === fileURLToPath(import.meta.url)) ensureInstalled();
