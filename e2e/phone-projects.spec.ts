import { expect, test } from '@playwright/test';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { serviceDomains } from '../src/app/core/configuration/service-domains';
import { BUILD_SETTINGS } from '../src/app/core/configuration/build-settings.production';
import { MOBILE_PAGES } from '../src/app/directives/mobile-pages';

const ANDROID = 'android/app/src/main/AndroidManifest.xml';
const IOS_PROJECT = 'ios/App/App.xcodeproj/project.pbxproj';

const read = (file: string) => readFileSync(file, 'utf8');
const matches = (text: string, pattern: RegExp) => [...text.matchAll(pattern)].map(([, found]) => found);

function pluginFolders(): string[] {
  const { dependencies } = JSON.parse(read('package.json')) as { dependencies: Record<string, string> };
  return Object.keys(dependencies)
    .map((name) => `node_modules/${name}/android/src/main`)
    .filter((folder) => existsSync(`${folder}/AndroidManifest.xml`));
}

test('the Android project declares whatever a plugin asks the agent for', () => {
  const manifests = [ANDROID, ...pluginFolders().map((folder) => `${folder}/AndroidManifest.xml`)].map(read);
  const declared = manifests.flatMap((text) => matches(text, /uses-permission[^>]*permission\.(\w+)"/g));
  const asked = pluginFolders()
    .flatMap((folder) => readdirSync(folder, { recursive: true }).map((file) => `${folder}/${String(file)}`))
    .filter((file) => /\.(java|kt)$/.test(file))
    .map(read)
    .filter((source) => source.includes('@CapacitorPlugin'))
    .flatMap((source) => matches(source, /strings\s*=\s*[{[]([^}\]]*)[}\]]/g))
    .flatMap((names) => matches(names, /(?:^|[\s.,])([A-Z][A-Z_]+)/g));
  expect(asked.length).toBeGreaterThan(5);
  expect(asked.filter((name) => !declared.includes(name))).toEqual([]);
});

test('links to an account open the app on both systems', () => {
  const hosts = serviceDomains(BUILD_SETTINGS).map((domain) => `*.${domain}`);
  expect(matches(read(ANDROID), /android:host="(\*[^"]+)"/g)).toEqual(hosts);
  const pages = MOBILE_PAGES.flatMap((page) => matches(page, /^\^(\/\w+)/g));
  expect(new Set(matches(read(ANDROID), /android:pathPrefix="(.+?)"/g))).toEqual(
    new Set(['/login', ...pages]),
  );
  expect(matches(read('ios/App/App/App.entitlements'), /applinks:([^<]+)/g)).toEqual(hosts);
});

test('both projects keep to the web views and to the shell that the app is built for', () => {
  const { dependencies, devDependencies } = JSON.parse(read('package.json')) as Record<
    'dependencies' | 'devDependencies',
    Record<string, string>
  >;
  const shell = dependencies['@capacitor/core'];
  expect(shell).toMatch(/^\d/);
  expect([devDependencies['@capacitor/android'], devDependencies['@capacitor/ios']]).toEqual([shell, shell]);

  const [oldest] = matches(read('.browserslistrc'), /^iOS >= (.+)$/gm);
  expect(new Set(matches(read(IOS_PROJECT), /IPHONEOS_DEPLOYMENT_TARGET = (.+);/g))).toEqual(
    new Set([oldest]),
  );
});

test('an iPhone tells the server the version of this app, or it would be told to update for ever', () => {
  const { version } = JSON.parse(read('package.json')) as { version: string };
  expect(new Set(matches(read(IOS_PROJECT), /MARKETING_VERSION = (.+);/g))).toEqual(new Set([version]));
});

test('the Android project has the plugins of its own that the app calls, and the page for old web views', () => {
  const java = 'android/app/src/main/java/com/example/fieldservice';
  const named = readdirSync(java).flatMap((file) =>
    matches(read(`${java}/${file}`), /@CapacitorPlugin\(\s*name = "(\w+)".* extends Plugin /gs),
  );
  const device = readdirSync('src/device', { recursive: true }).map((file) => `src/device/${String(file)}`);
  const called = device
    .filter((file) => file.endsWith('.ts'))
    .flatMap((file) => matches(read(file), /registerPlugin<.*?>\('(\w+)'/gs));
  expect(named.length).toBeGreaterThan(1);
  for (const name of named) {
    expect(called).toContain(name);
    expect(read(`${java}/MainActivity.java`)).toContain(`registerPlugin(${name}.class)`);
  }
  const [page] = matches(read('capacitor.config.ts'), /errorPath: '(.+?)'/g);
  expect(existsSync(`src/${page}`)).toBe(true);
});

test('the iPhone finds the launch screen, without which the app ends at its start', () => {
  const [name] = matches(read('ios/App/App/Info.plist'), /UILaunchStoryboardName<\/key>\s*<string>(\w+)/g);
  expect(existsSync(`ios/App/App/${name}.storyboard`)).toBe(true);
  const [resources] = matches(read(IOS_PROJECT), /isa = PBXResourcesBuildPhase;.*?files = \((.*?)\);/gs);
  expect(resources).toContain(`${name}.storyboard in App`);
});

test('whatever the iPhone project refers to is in it', () => {
  const project = read(IOS_PROJECT);
  const defined = matches(project, /^\t\t(\w{24})[^=\n]* = \{/gm);
  expect(defined.length).toBeGreaterThan(30);
  expect([...new Set(matches(project, /\b([0-9A-F]{24})\b/g))].sort()).toEqual(defined.sort());
});

test('the iPhone may open the store, which a forced update needs', () => {
  const plugin = 'node_modules/@capacitor-community/native-market/ios';
  const sources = readdirSync(plugin, { recursive: true }).map((file) => `${plugin}/${String(file)}`);
  const asked = sources
    .filter((file) => file.endsWith('.swift'))
    .flatMap((file) => matches(read(file), /"([\w-]+):\/\//g));
  const [declared] = matches(
    read('ios/App/App/Info.plist'),
    /LSApplicationQueriesSchemes<\/key>\s*<array>(.*?)<\/array>/gs,
  );
  expect(asked).not.toEqual([]);
  for (const scheme of asked) expect(declared).toContain(`<string>${scheme}</string>`);
});
