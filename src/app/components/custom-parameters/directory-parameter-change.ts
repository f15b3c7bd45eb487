/** What the agent has chosen: several codes in the order of choosing, one code, or "" for no value. */
export interface DirectorySelection {
  value: string | string[];
  /** Titles by the chosen codes. */
  valueNames: Record<string, string>;
}

/** Emitted by the row of a parameter when the agent has chosen from its directory. */
export interface DirectoryParameterChange extends DirectorySelection {
  code: string;
  oldValue: unknown;
  oldValueNames: Record<string, string>;
}
