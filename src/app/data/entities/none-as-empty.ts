import type { ValueTransformer } from 'typeorm';

/** For a text that a record may lack and its column demands: a row without a unit is better than no row. */
export const NONE_AS_EMPTY: ValueTransformer = {
  to: (text?: string | null) => text ?? '',
  from: (text: string) => text,
};

/** The same for a figure whose absence means none, such as a discount. */
export const NONE_AS_ZERO: ValueTransformer = {
  to: (figure?: number | null) => figure ?? 0,
  from: (figure: number) => figure,
};
