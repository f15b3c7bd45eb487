/** A step of a start, sign-in or sign-out. */
export interface Step {
  name: string;
  run: () => unknown;
  /** The next step doesn't wait for this one. */
  inBackground?: boolean;
  /**
   * The step needs nothing of those before it, so it starts with the sequence. Its place in the sequence still waits
   * for it.
   */
  beginsAhead?: boolean;
  /** Nothing works without this step, so the sequence ends when it fails. */
  essential?: boolean;
}

/** An essential step has failed. The steps before it are not undone. */
export class StepError extends Error {
  constructor(
    readonly step: string,
    override readonly cause: unknown,
  ) {
    super(`Could not ${step}`);
    this.name = 'StepError';
  }
}

type Report = (error: unknown, extra: { step: string }) => void;

/**
 * Runs the steps one after another. A failed step is reported and the next one follows, unless the step is essential.
 *
 * @param ended aborts when the remaining steps are no longer needed.
 */
export async function runSteps(steps: readonly Step[], report: Report, ended?: AbortSignal): Promise<void> {
  const begun = new Map(
    steps.filter(({ beginsAhead }) => beginsAhead).map((step) => [step, attempt(step, report)]),
  );
  for (const step of steps) {
    if (ended?.aborted) return;
    const done = begun.get(step) ?? attempt(step, report);
    if (!step.inBackground) await done;
  }
}

async function attempt({ name, run, essential }: Step, report: Report): Promise<void> {
  try {
    await run();
  } catch (error) {
    report(error, { step: name });
    if (essential) throw new StepError(name, error);
  }
}
