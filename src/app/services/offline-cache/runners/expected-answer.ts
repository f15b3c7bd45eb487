/* Checks an answer before it replaces a good copy, since the server may send something else than its type says. */

export function expectedList<T>(value: T[] | null | undefined): T[] {
  if (!Array.isArray(value)) throw new TypeError('The answer holds no list');
  return value;
}

export function expectedIssue<T extends { sequential_id: number }>(issue: T, issueSequentialId: number): T {
  if (issue?.sequential_id !== issueSequentialId) throw new TypeError('The answer is not the ticket');
  return issue;
}
