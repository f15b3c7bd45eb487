/** Whoever may be mentioned on a ticket. */
export interface MentionCandidate {
  /** The text that mentions them. */
  id: string;
  name: string;
  /** False for a group of people. */
  is_user: boolean;
  img_url?: string | null;
  login?: string | null;
  email?: string | null;
}

export interface MentionGroup {
  name: string;
  users: MentionCandidate[];
}
