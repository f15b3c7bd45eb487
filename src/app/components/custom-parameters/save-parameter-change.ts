import type { CustomParameterChange } from '@kit/custom-parameters/custom-parameter';

/** Saves a new value. The editor stays open until this returns true, so that nothing entered is lost. */
export type SaveParameterChange = (change: CustomParameterChange) => Promise<boolean>;
