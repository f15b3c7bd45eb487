import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { tsImport } from 'tsx/esm/api';
import type { System } from './system';

export interface PluginHeader {
  name: string;
  /** A method without `rtype` answers nothing. */
  methods: { name: string; rtype?: 'promise' | 'callback' }[];
}

const SHELL: Record<System, string> = {
  ios: 'node_modules/@capacitor/ios/Capacitor/Capacitor/Plugins',
  android: 'node_modules/@capacitor/android/capacitor/src/main/java/com/getcapacitor/plugin',
};
const APP: Record<System, string> = { ios: 'ios/App/App', android: 'android/app/src/main/java' };

/** Every plugin has these from the shell. */
const SHARED: PluginHeader['methods'] = [
  { name: 'addListener' },
  { name: 'removeListener' },
  { name: 'removeAllListeners', rtype: 'promise' },
  { name: 'checkPermissions', rtype: 'promise' },
  { name: 'requestPermissions', rtype: 'promise' },
];

/** On Android a plugin without a name of its own has that of its class. */
const NAMES = [
  /(?:jsName = |CAP_PLUGIN\(\w+, )"(\w+)"/,
  /@CapacitorPlugin\((?:(?!class )[^])*?\bname = "(\w+)"/,
  /@CapacitorPlugin[^]*?class (\w+)/,
];
const METHODS: Record<System, RegExp> = {
  ios: /(?:CAPPluginMethod|\.init)\((?:name: "|selector: #selector\()(?<name>\w+)"?\)?, returnType: CAPPluginReturn(?<kind>\w+)|CAP_PLUGIN_METHOD\((?<macroName>\w+), CAPPluginReturn(?<macroKind>\w+)/g,
  android:
    /@PluginMethod(?:\(returnType = PluginMethod\.RETURN_(?<kind>\w+)\))?[^{;]*?(?:void|fun) (?<name>\w+)\(/g,
};

const known = new Map<System, Promise<PluginHeader[]>>();

/** What the installed plugins and the app's own ones can be asked, as their native sources declare it. */
export function pluginHeaders(system: System): Promise<PluginHeader[]> {
  if (!known.has(system)) known.set(system, readHeaders(system));
  return known.get(system)!;
}

async function readHeaders(system: System): Promise<PluginHeader[]> {
  const headers = new Map<string, PluginHeader>();
  const folders = [SHELL[system], ...(await packageFolders(system)), APP[system]];
  for (const source of folders.flatMap(sourcesIn)) {
    const name = NAMES.map((pattern) => pattern.exec(source)?.[1]).find(Boolean);
    if (!name) continue;
    // The app extends some plugins by one of the same name.
    const { methods } = headers.get(name) ?? { methods: SHARED };
    headers.set(name, { name, methods: [...methods, ...methodsIn(source, system)] });
  }
  return [...headers.values()];
}

async function packageFolders(system: System): Promise<string[]> {
  const { default: config } = (await tsImport('../../../capacitor.config.ts', import.meta.url)) as {
    default: Partial<Record<System, { includePlugins?: string[] }>>;
  };
  const { dependencies } = readJson<{ dependencies: Record<string, string> }>('package.json');
  return (config[system]?.includePlugins ?? Object.keys(dependencies))
    .map((name) => `node_modules/${name}/${system}`)
    .filter((folder) => existsSync(folder));
}

function sourcesIn(folder: string): string[] {
  return readdirSync(folder, { recursive: true })
    .map(String)
    .filter((file) => /\.(swift|m|java|kt)$/.test(file) && !/Tests|\/test\/|androidTest/.test(file))
    .map((file) => readFileSync(`${folder}/${file}`, 'utf8').replace(/^\s*\/\/.*$/gm, ''));
}

function methodsIn(source: string, system: System): PluginHeader['methods'] {
  return [...source.matchAll(METHODS[system])].map(({ groups = {} }) => {
    const kind = (groups['kind'] ?? groups['macroKind'] ?? 'promise').toLowerCase();
    const name = groups['name'] ?? groups['macroName'];
    return kind === 'promise' || kind === 'callback' ? { name, rtype: kind } : { name };
  });
}

function readJson<T>(file: string): T {
  return JSON.parse(readFileSync(file, 'utf8')) as T;
}
