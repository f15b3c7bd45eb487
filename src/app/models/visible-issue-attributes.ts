/** What the rows of tickets show. Custom parameters come in the order of their list. */
export interface VisibleIssueAttributes {
  default: { code: string; value: boolean; editable: boolean }[];
  custom: { code: string; name: string; value: boolean }[];
}
