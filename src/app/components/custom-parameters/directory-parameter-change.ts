/** What the agent chose of a directory: codes in the order of choosing, one code, or "" for no value. */
export interface DirectorySelection {
  value: string | string[];
  /** Titles by the chosen codes. */
  valueNames: Record<string, string>;
}

/** What a row of a directory parameter answers. */
export interface DirectoryParameterChange extends DirectorySelection {
  code: string;
  oldValue: unknown;
  oldValueNames: Record<string, string>;
}
