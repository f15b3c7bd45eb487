import type { ValueTransformer } from 'typeorm';

/** For a text that a record may lack and its column demands: a row without a unit is better than no row. */
export const NONE_AS_EMPTY: ValueTransformer = {
  to: (text?: string | null) => text ?? '',
  from: (text: string) => text,
};
