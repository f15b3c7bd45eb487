import compatibility, {
  type CompatStatement,
  type Identifier,
  type SimpleSupportStatement,
} from '@mdn/browser-compat-data/forLegacyNode';
import type { Page } from '@playwright/test';
import { readFileSync } from 'node:fs';

const PROMISED = readFileSync('.browserslistrc', 'utf8');
const OLDEST = {
  chrome_android: Number(/^Chrome >= (.+)$/m.exec(PROMISED)![1]),
  safari_ios: Number(/^iOS >= (.+)$/m.exec(PROMISED)![1]),
};
const KEPT = [
  // Only the browser's version of the files needs them, and no phone runs that.
  /createWritable|^FileSystemWritableFileStream/,
  // Used by the journeys themselves.
  /checkVisibility/,
];

/** Removes everything from the browser that the oldest web views lack, so that the app can't use it. */
export async function actAsOldestWebView(page: Page): Promise<void> {
  await page.addInitScript((paths) => {
    type Holder = Record<string, unknown> | undefined;
    for (const path of paths) {
      const names = path.split('.');
      const name = names.pop()!;
      const holder = names.reduce<Holder>((found, part) => found?.[part] as Holder, globalThis as never);
      if (holder) delete holder[name];
    }
    // They find a host only in addresses of the web.
    for (const part of ['host', 'hostname'] as const) {
      const known = Object.getOwnPropertyDescriptor(URL.prototype, part)!;
      const get = function (this: URL): unknown {
        return /^(http|ws)s?:/.test(this.href) ? known.get!.call(this) : '';
      };
      Object.defineProperty(URL.prototype, part, { ...known, get });
    }
  }, NEWER);
}

const { api, javascript } = compatibility;
const NEWER = [
  ...Object.entries(api).flatMap(([owner, known]) => newerOf(owner, known)),
  ...Object.entries(javascript['builtins']).flatMap(([owner, known]) => newerOf(owner, known, true)),
].filter((path) => !KEPT.some((kept) => kept.test(path)));

function newerOf(owner: string, known: Identifier | CompatStatement, isOfLanguage = false): string[] {
  const { __compat, ...members } = known as Identifier;
  const newer = Object.keys(members).filter((name) => !isOld(members[name].__compat));
  const paths = newer.flatMap((name) => {
    if (owner === 'Window') return name;
    if (name.endsWith('_static')) return `${owner}.${name.replace('_static', '')}`;
    // The list of features doesn't tell which functions are called without an object.
    return isOfLanguage ? [`${owner}.${name}`, `${owner}.prototype.${name}`] : `${owner}.prototype.${name}`;
  });
  return isOld(__compat) ? paths : [...paths, owner];
}

function isOld(known?: CompatStatement): boolean {
  return Object.entries(OLDEST).every(([browser, oldest]) => {
    const support = known?.support[browser as keyof typeof OLDEST];
    return !support || [support].flat().some((statement) => isThere(statement, oldest));
  });
}

function isThere(statement: SimpleSupportStatement, oldest: number): boolean {
  const { version_added: since, prefix, alternative_name: otherName, flags } = statement;
  return !prefix && !otherName && !flags && parseFloat(String(since).replace('≤', '')) <= oldest;
}
