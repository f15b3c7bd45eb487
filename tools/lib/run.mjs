import { spawn } from 'node:child_process';
import { fileURLToPath } from 'node:url';

export const ROOT = fileURLToPath(new URL('../..', import.meta.url));

/** Run directly with Node, so that the commands work the same on every system and without a shell. */
export const NG = 'node_modules/@angular/cli/bin/ng.js';
export const ESLINT = 'node_modules/eslint/bin/eslint.js';
export const TSC = 'node_modules/typescript/bin/tsc';
export const PLAYWRIGHT = 'node_modules/@playwright/test/cli.js';

// Joins the many small files into which a build splits shared code.
process.env.NG_BUILD_OPTIMIZE_CHUNKS ??= '1';

const running = new Set();

function stopAll() {
  for (const child of running) child.kill();
}

process.on('exit', stopAll);
for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => process.exit(1));

// A signal that ends npm doesn't reach its child processes, which would go on running.
const parent = process.ppid;
if (process.env.npm_lifecycle_event) {
  setInterval(() => process.ppid === parent || process.exit(1), 1000).unref();
}

/** Starts a program that ends together with this one. */
export function start(command, args, options = {}) {
  const child = spawn(command, args, { cwd: ROOT, stdio: ['ignore', 'inherit', 'inherit'], ...options });
  running.add(child);
  child.on('close', () => running.delete(child));
  return child;
}

/** Runs a Node script to its end and returns its exit code and output. */
export function capture(script, args = [], env = {}) {
  return new Promise((resolve) => {
    const child = start(process.execPath, [script, ...args], {
      stdio: ['ignore', 'pipe', 'pipe'],
      env: { ...process.env, NO_COLOR: '1', ...env },
    });
    const printed = [];
    child.stdout.on('data', (part) => printed.push(part));
    child.stderr.on('data', (part) => printed.push(part));
    child.on('close', (code) => resolve({ code: code ?? 1, output: Buffer.concat(printed).toString() }));
  });
}

/** Runs a Node script with its own output. If it fails, this program ends too. */
export async function runOrExit(script, args = [], env = {}) {
  const child = start(process.execPath, [script, ...args], { env: { ...process.env, ...env } });
  const code = await new Promise((resolve) => child.on('close', resolve));
  if (code !== 0) process.exit(code ?? 1);
}
