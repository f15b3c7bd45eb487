/** A choice of the assignee picker: an employee, a group with its members, or nobody. */
export interface IssueAssignee {
  /** "-1" stands for nobody. */
  id?: number | string | null;
  name: string;
  key: string;
  avatar_url?: string | null;
  items?: { id?: number; name?: string; avatar_url?: string }[] | null;
}
