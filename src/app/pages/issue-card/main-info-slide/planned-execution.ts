import type { TimeInputValue } from '@kit/fields/lib-time-input.component';

const MAX_HOURS = 100_000;
/** Not 59: ninety minutes are a way to say it, too. */
const MAX_MINUTES = 99;

/** Parts that are zero leave their field empty. */
export function parseHours(value?: number | null): TimeInputValue {
  const hours = Math.trunc(value ?? 0);
  const minutes = Math.round(((value ?? 0) - hours) * 60);
  return { ...(hours > 0 && { hours }), ...(minutes > 0 && { minutes }) };
}

export function isPlausible({ hours = 0, minutes = 0 }: TimeInputValue): boolean {
  return hours <= MAX_HOURS && minutes <= MAX_MINUTES;
}

/** As the server reads it, whatever the agent's language. */
export function presentHours({ hours = 0, minutes = 0 }: TimeInputValue): string {
  return [hours > 0 && `${hours} h`, minutes > 0 && `${minutes} m`].filter(Boolean).join(' ');
}
