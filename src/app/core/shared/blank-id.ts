/** Collections offer an entry for "none", and each spells its id in its own way. */
export const isBlankId = (id: unknown): boolean => !id || Number(id) === -1;
