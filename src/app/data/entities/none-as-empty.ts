import type { ValueTransformer } from 'typeorm';

/** For a text that a record may lack although its column demands one. */
export const NONE_AS_EMPTY: ValueTransformer = {
  to: (text?: string | null) => text ?? '',
  from: (text: string) => text,
};

/** For a figure that a record may lack although its column demands one: a missing discount is 0. */
export const NONE_AS_ZERO: ValueTransformer = {
  to: (figure?: number | null) => figure ?? 0,
  from: (figure: number) => figure,
};

/** The server may send null for an empty list. */
export const NONE_AS_EMPTY_LIST: ValueTransformer = {
  to: (value: unknown[] | null | undefined) => value ?? [],
  from: (value: unknown) => value,
};
