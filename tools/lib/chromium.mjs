import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome-stable', 'google-chrome', 'chrome.exe'];
const MAC_APPS = [
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
];

const MOST_TRIES = 10;
const PAUSE_S = 15;

function isProgram(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

function find() {
  const onPath = (process.env.PATH ?? '')
    .split(delimiter)
    .flatMap((dir) => NAMES.map((name) => join(dir, name)));
  return [...onPath, ...MAC_APPS].find(isProgram);
}

function installFromDebian() {
  const options = {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  };
  const apt = ['-qq', '-o', 'Acquire::Retries=5', '-o', 'DPkg::Lock::Timeout=600'];
  execFileSync('apt-get', [...apt, 'update'], options);
  execFileSync('apt-get', [...apt, 'install', '-y', '--no-install-recommends', 'chromium'], options);
}

/** A new machine may still be installing other things, and its list of packages may be older than the packages. */
function installPatiently() {
  for (let tries = 1; ; tries++) {
    try {
      return installFromDebian();
    } catch (error) {
      if (tries === MOST_TRIES) throw error;
      console.log('Chromium could not be installed yet. Trying again…');
      execFileSync('sleep', [String(PAUSE_S)]);
    }
  }
}

/** The browser that the journeys run in; CHROMIUM_PATH names another one. */
export function ensureChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;

  const found = find();
  if (found) return found;
  if (process.getuid?.() === 0 && ['/usr/bin/apt-get', '/bin/apt-get'].some(isProgram)) {
    console.log('Installing Chromium…');
    installPatiently();
  }
  const installed = find();
  if (!installed) throw new Error('No Chromium was found. Install it, or name it in CHROMIUM_PATH.');
  return installed;
}
