/** A related record as it travels inside another one. */
export interface Reference {
  id: number;
  sequential_id?: number;
  name?: string;
}

/** A company, service aim or contract whose responsible people its tickets take over. */
export interface OwnerReference extends Reference {
  default_assignee_id?: number | null;
  default_assignee_group_id?: number | null;
  observers_ids?: number[];
  observer_group_ids?: number[];
}

/** A part of a record that the app only passes on. */
export type ServerRecord = Record<string, unknown>;
