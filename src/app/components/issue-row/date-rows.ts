import type { Issue } from '@app/models/issue';

type DateAttribute =
  | 'completed_at'
  | 'seconds_to_deadline'
  | 'planned_reaction_at'
  | 'reacted_at'
  | 'start_execution_until'
  | 'planned_execution_in_hours'
  | 'delayed_to';

/** In the order in which the card shows them. */
export const DATE_ATTRIBUTE_CODES: readonly DateAttribute[] = [
  'completed_at',
  'seconds_to_deadline',
  'planned_reaction_at',
  'reacted_at',
  'start_execution_until',
  'planned_execution_in_hours',
  'delayed_to',
];

export interface DateRow {
  code: DateAttribute;
  label: string;
  /** A date, or a duration in seconds or hours. */
  value: string | number;
}

/** The dates of the ticket that the agent has chosen to see. */
export function dateRows(issue: Issue, chosenCodes: ReadonlySet<string>): DateRow[] {
  return DATE_ATTRIBUTE_CODES.filter((code) => chosenCodes.has(code)).flatMap((code) => {
    const value = issue[code];
    const isMeant = code !== 'seconds_to_deadline' || issue.status.keep_deadline;
    const label = `pages.issue-card.${code.replaceAll('_', '-')}`;
    return value && isMeant ? { code, label, value } : [];
  });
}
