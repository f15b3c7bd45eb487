import type { CustomParameter, CustomParameterChange } from '@kit/custom-parameters/custom-parameter';

/**
 * Saves a new value. The editor stays open until this returns true, so that nothing entered is lost.
 *
 * @param opened the parameter as it was when the editor opened.
 */
export type SaveParameterChange = (
  change: CustomParameterChange,
  opened: CustomParameter,
) => Promise<boolean>;
