import type { TimeInputValue } from '@kit/fields/lib-time-input.component';

const MAX_HOURS = 100_000;
/** More than 59, since people also say "ninety minutes". */
const MAX_MINUTES = 99;

/** Hours or minutes of 0 leave their field empty. */
export function parseHours(value?: number | null): TimeInputValue {
  const hours = Math.trunc(value ?? 0);
  const minutes = Math.round(((value ?? 0) - hours) * 60);
  return { ...(hours > 0 && { hours }), ...(minutes > 0 && { minutes }) };
}

export function isPlausible({ hours = 0, minutes = 0 }: TimeInputValue): boolean {
  return hours <= MAX_HOURS && minutes <= MAX_MINUTES;
}

/** In the server's format, independent of the language. */
export function presentHours({ hours = 0, minutes = 0 }: TimeInputValue): string {
  return [hours > 0 && `${hours} h`, minutes > 0 && `${minutes} m`].filter(Boolean).join(' ');
}
