/*
 * Runs every check and test. Closes with the line "N passed, N failed", counted over unit tests and browser
 * journeys; the exit code also tells of a failed check.
 */
import { mkdirSync, readFileSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { ensureInstalled } from './ensure-installed.mjs';
import { ensureChromium } from './lib/chromium.mjs';
import { capture, ESLINT, NG, PLAYWRIGHT, ROOT, TSC } from './lib/run.mjs';

const REPORTS = join(ROOT, 'test-results');
const UNIT_REPORT = join(REPORTS, 'unit.json');
const JOURNEYS_REPORT = join(REPORTS, 'journeys.json');

const UNIT_REPORTERS = ['--reporters', 'json', '--reporters', 'default', '--output-file', UNIT_REPORT];

const failures = [];

/** Runs one step and prints how it went. The output of a failed step is shown at the end. */
async function step(name, script, args = [], env = {}) {
  const start = Date.now();
  const { code, output } = await capture(script, args, env);
  const seconds = Math.round((Date.now() - start) / 1000);
  console.log(`${code === 0 ? 'ok    ' : 'FAILED'}  ${name} (${seconds} s)`);
  if (code !== 0) failures.push({ name, output });
  return code === 0;
}

/** The list of built files says nothing about a failed test. */
const withoutBuild = (output) => output.replace(/^[^]*Application bundle generation complete.*/, '').trim();

const readReport = (file) => {
  try {
    return JSON.parse(readFileSync(file, 'utf8'));
  } catch {
    return undefined;
  }
};

/** A test file that could not be loaded has no failed tests, but counts as one. */
function countUnitTests() {
  const report = readReport(UNIT_REPORT);
  if (!report) return { passed: 0, failed: 1 };
  const unloaded = report.testResults.filter(
    (file) => file.status === 'failed' && !file.assertionResults.length,
  );
  return { passed: report.numPassedTests, failed: report.numFailedTests + unloaded.length };
}

const specsOf = (suite) => [...suite.specs, ...(suite.suites ?? []).flatMap(specsOf)];

function countJourneys() {
  const report = readReport(JOURNEYS_REPORT);
  if (!report) return { passed: 0, failed: 1 };
  const { expected, flaky, unexpected } = report.stats;
  for (const { title, tests } of report.suites.flatMap(specsOf)) {
    if (tests.some(({ status }) => status === 'flaky')) console.log(`passed only when tried again: ${title}`);
  }
  return { passed: expected + flaky, failed: Math.max(unexpected, report.errors.length ? 1 : 0) };
}

ensureInstalled();
process.env.CHROMIUM_PATH = ensureChromium();
rmSync(REPORTS, { recursive: true, force: true });
mkdirSync(REPORTS, { recursive: true });

await step('texts', 'tools/texts.mjs', ['--check']);

const rest = [
  step('lint', ESLINT, ['.', '--max-warnings', '0', '--concurrency', 'auto']),
  step('types of the tools', TSC, ['-p', 'tsconfig.node.json', '--noEmit']),
  step('production build', NG, ['build']),
];
const [hasPage] = await Promise.all([
  step('build for the journeys', NG, ['build', '--configuration', 'demo']).then(
    (isBuilt) => isBuilt && step('its scripts', 'tools/join-scripts.mjs', ['dist/demo']),
  ),
  step('unit tests', NG, ['test', ...UNIT_REPORTERS]),
]);
// Runs with little beside it, since browsers on a busy machine miss their time limits.
if (hasPage) {
  await step(
    'journeys',
    PLAYWRIGHT,
    ['test', '-c', 'e2e', '--project', 'journeys', '--reporter', 'line,json', '--retries', '2'],
    {
      PLAYWRIGHT_JSON_OUTPUT_FILE: JOURNEYS_REPORT,
    },
  );
}
await Promise.all(rest);

for (const { name, output } of failures) console.log(`\n--- ${name} ---\n${withoutBuild(output)}\n`);
const [unit, journeys] = [countUnitTests(), countJourneys()];
console.log(`${unit.passed + journeys.passed} passed, ${unit.failed + journeys.failed} failed`);
process.exitCode = failures.length ? 1 : 0;
