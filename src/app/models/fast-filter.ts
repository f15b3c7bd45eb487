/** A set of ticket filters that the account offers ready made. */
export interface FastFilter {
  id: number;
  title: string;
  value: Record<string, unknown>;
  inverted_values?: string[];
}
