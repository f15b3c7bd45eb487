import { runSteps, type Step, StepError } from './steps';

describe('runSteps', () => {
  const log: string[] = [];
  const reports: string[] = [];
  const report = (_: unknown, { step }: { step: string }) => reports.push(step);
  const step = (name: string, options: Partial<Step> = {}): Step => ({
    name,
    run: async () => {
      log.push(`${name}…`);
      await Promise.resolve();
      log.push(name);
    },
    ...options,
  });

  beforeEach(() => {
    log.length = 0;
    reports.length = 0;
  });

  it('waits for each step but those in the background', async () => {
    await runSteps([step('a'), step('b', { inBackground: true }), step('c')], report);
    expect(log).toEqual(['a…', 'a', 'b…', 'c…', 'b', 'c']);
  });

  it('begins ahead what needs no other step, and waits for it in its place', async () => {
    await runSteps([step('a'), step('b', { beginsAhead: true }), step('c')], report);
    expect(log).toEqual(['b…', 'a…', 'b', 'a', 'c…', 'c']);
  });

  it('reports a failed step and goes on', async () => {
    const failing = { name: 'fail', run: () => Promise.reject(new Error('no')) };
    await runSteps([failing, { ...failing, name: 'throw', inBackground: true }, step('a')], report);
    expect(reports).toEqual(['fail', 'throw']);
    expect(log).toContain('a');
  });

  it('ends at a failed essential step', async () => {
    const failing = { name: 'open', run: () => Promise.reject(new Error('no')), essential: true };
    await expect(runSteps([failing, step('a')], report)).rejects.toThrow(StepError);
    expect(log).toEqual([]);
  });
});
