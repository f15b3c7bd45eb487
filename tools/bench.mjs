/*
 * Measures our code next to the bare thing that it stands on: plain SQL, an empty page. Given the name of a file in
 * e2e, measures only what that does.
 */
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { ensureInstalled } from './ensure-installed.mjs';
import { ensureDemoBuild } from './lib/demo-build.mjs';
import { capture, NG, PLAYWRIGHT, ROOT, runOrExit } from './lib/run.mjs';

const REPORTS = join(ROOT, 'test-results');
const [CODE_REPORT, PAGES_REPORT] = ['bench-code.json', 'bench-pages.json'].map((name) =>
  join(REPORTS, name),
);

async function measure(script, args, report, env = {}) {
  const { code, output } = await capture(script, args, env);
  if (code === 0) return JSON.parse(readFileSync(report, 'utf8'));
  console.error(output);
  process.exit(1);
}

const measuredInCode = (report) =>
  report.testResults.flatMap((file) =>
    file.assertionResults.map(({ title, meta }) => [title, meta.measured]),
  );

const specsOf = (suite) => [...suite.specs, ...(suite.suites ?? []).flatMap(specsOf)];

const measuredInPages = (report) =>
  report.suites.flatMap(specsOf).flatMap(({ title, tests }) =>
    tests[0].annotations
      .filter(({ type }) => type === 'measured')
      .map(({ description }) => JSON.parse(description))
      .map((measured) => [[title, measured.figure].filter(Boolean).join(': '), measured]),
  );

/** The rows' code reaches the tables, which a page that shows what is in memory does without. */
async function buildBarePage() {
  await runOrExit(NG, ['run', 'app:bare-page', '--progress', 'false']);
  const { default: _, ...tables } = await import('typeorm');
  const nothing = Object.keys(tables).map((name) => `export const ${name} = () => () => undefined;`);
  writeFileSync(join(ROOT, 'dist/bare/no-tables.js'), nothing.join('\n'));
}

ensureInstalled();
await ensureDemoBuild();
await buildBarePage();
mkdirSync(REPORTS, { recursive: true });

// One after the other: what runs beside a measurement is measured too.
const pagesOnly = process.argv.slice(2);
const hasBenchesInCode = readdirSync(join(ROOT, 'src'), { recursive: true }).some((name) =>
  name.endsWith('.bench.ts'),
);
const code =
  hasBenchesInCode && !pagesOnly.length
    ? await measure(
        NG,
        ['test', '--include', '**/*.bench.ts', '--reporters', 'json', '--output-file', CODE_REPORT],
        CODE_REPORT,
      )
    : { testResults: [] };
const pages = await measure(
  PLAYWRIGHT,
  ['test', '-c', 'e2e', '--project', 'bench', '--workers', '1', '--reporter', 'json', ...pagesOnly],
  PAGES_REPORT,
  { PLAYWRIGHT_JSON_OUTPUT_FILE: PAGES_REPORT },
);

const table = [...measuredInCode(code), ...measuredInPages(pages)].map(([name, { ours, bare }]) => [
  name,
  {
    ours: Number(ours.toFixed(2)),
    bare: Number(bare.toFixed(2)),
    ratio: bare ? Number((ours / bare).toFixed(2)) : '',
  },
]);
console.log('Milliseconds, where a line says nothing else:');
console.table(Object.fromEntries(table));
