/** Somebody who can be mentioned in a comment. */
export interface MentionCandidate {
  /** The text that stands for the person or group. */
  id: string;
  name: string;
  /** False for a group. */
  is_user: boolean;
  img_url?: string | null;
  login?: string | null;
  email?: string | null;
}

export interface MentionGroup {
  name: string;
  users: MentionCandidate[];
}
