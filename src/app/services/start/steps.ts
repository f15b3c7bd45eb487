/** One named step of a start, sign-in or sign-out sequence. */
export interface Step {
  name: string;
  run: () => unknown;
  /** The sequence starts the step and goes on at once. */
  inBackground?: boolean;
  /** Needs nothing of the steps before it: its work begins with the sequence, which waits for it in its place. */
  beginsAhead?: boolean;
  /** Nothing that follows can work without it: its failure ends the sequence. */
  essential?: boolean;
}

/** An essential step failed. What was done before it stays done. */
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
 * Runs the steps strictly in order. No engine that fails may keep an agent from the rest of the app, so a
 * failure is reported and the next step follows, unless the step is essential.
 *
 * @param ended fires when nobody needs the remaining steps any more.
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
