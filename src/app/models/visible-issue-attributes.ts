/** Which attributes ticket rows show; custom parameters are shown in the order of their list. */
export interface VisibleIssueAttributes {
  default: { code: string; value: boolean; editable: boolean }[];
  custom: { code: string; name: string; value: boolean }[];
}
