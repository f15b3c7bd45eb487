export interface IssueStatus {
  id: number;
  sequential_id: number;
  /** "delayed" asks for the date until which the ticket rests. */
  code: string;
  name: string;
  color: string;
  comment_required: boolean;
  button_name: string;
  keep_deadline: boolean;
}
