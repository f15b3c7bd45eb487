/*
 * Makes few scripts of the many in the folder of a built app. A build cuts what its lazy parts share into hundreds of
 * small ones, of which a start would load two hundred one by one.
 */
import { readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join, resolve } from 'node:path';
import { rolldown } from 'rolldown';
import { ROOT } from './lib/run.mjs';

/** What a signed-in agent waits for besides the main script. */
const START = importedBy('src/app/warm-up.ts');
/** The sign-in page needs few of these files, so those that it needs too are joined separately. */
const SIGN_IN = ['login.page'];

const folder = resolve(process.argv[2]);
const main = readdirSync(folder).find((name) => /^main-.*\.js$/.test(name));
const joined = new Map();

function importedBy(file) {
  const imports = readFileSync(join(ROOT, file), 'utf8').matchAll(/import\('(.+)'\)/g);
  return Array.from(imports, ([, path]) => basename(path));
}

/** The parts with all that they import, and that imports in its turn. */
function neededFor(parts, graph) {
  const ids = [...graph.getModuleIds()];
  const needed = new Set(
    parts.map((part) => {
      const id = ids.find((id) => basename(id).startsWith(`${part}-`));
      if (!id) throw new Error(`No script is called ${part} any more: correct the lists in join-scripts.mjs`);
      return id;
    }),
  );
  for (const id of needed) graph.getModuleInfo(id).importedIds.forEach((imported) => needed.add(imported));
  return [...needed].filter((id) => basename(id) !== main);
}

const build = await rolldown({
  cwd: folder,
  input: `./${main}`,
  preserveEntrySignatures: 'allow-extension',
  // No web view has it. A stand-in would be a script of its own, which the main one would wait for.
  transform: { define: { require: 'undefined' } },
  plugins: [
    {
      name: 'what-a-start-needs',
      buildEnd() {
        neededFor(START, this).forEach((id) => joined.set(id, 'start'));
        neededFor(SIGN_IN, this).forEach((id) => joined.has(id) && joined.set(id, 'start-and-sign-in'));
      },
    },
  ],
});
const { output } = await build.generate({
  entryFileNames: main,
  chunkFileNames: '[name]-[hash].js',
  codeSplitting: { includeDependenciesRecursively: false, groups: [{ name: (id) => joined.get(id) }] },
  minify: { mangle: false, compress: false },
});
for (const id of output.flatMap(({ moduleIds }) => moduleIds)) {
  rmSync(resolve(folder, basename(id)), { force: true });
}
for (const { fileName, code } of output) writeFileSync(resolve(folder, fileName), code);
