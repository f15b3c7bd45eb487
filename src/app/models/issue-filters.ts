/** A set of ticket filters the way requests carry it and the user's settings keep it. */
export interface FiltersRequestValue {
  values: Record<string, unknown>;
  /** Keys of the filters whose condition is negated. */
  invertedKeys: string[];
}

export interface StoredFilters extends FiltersRequestValue {
  fastFilterId?: number | null;
}
