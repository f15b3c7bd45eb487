/** What a row of a directory parameter answers. */
export interface DirectoryParameterChange {
  code: string;
  value: string | string[];
  /** Titles by the chosen codes. */
  valueNames: Record<string, string>;
  oldValue: unknown;
  oldValueNames: Record<string, string>;
}
