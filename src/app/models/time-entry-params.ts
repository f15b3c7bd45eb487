/** A time entry in the form in which it is sent. */
export interface TimeEntryParams {
  /** Hours and minutes without leading zeros: "1:30". */
  formatted_spent_time: string;
  /** "YYYY/MM/DD HH:mm" in the account's zone. */
  logged_at: string;
  comment: string;
  /** Values by code. */
  custom_parameters: Record<string, unknown>;
}
