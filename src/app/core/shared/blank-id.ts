/** Lists of the server have an entry for "none", whose id is written in several ways. */
export const isBlankId = (id: unknown): boolean => !id || Number(id) === -1;
