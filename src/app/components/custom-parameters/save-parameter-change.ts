import type { CustomParameterChange } from '@kit/custom-parameters/custom-parameter';

/** Has a new value accepted. The editor stays open, with what the agent entered, until this answers true. */
export type SaveParameterChange = (change: CustomParameterChange) => Promise<boolean>;
