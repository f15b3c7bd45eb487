import type { LoginFields, LoginResponse } from '@app/models/current-user';

/** The server's answer to a sign-in, with the server itself: all later requests go to it. */
export interface SignIn {
  domainUrl: string;
  envDomain?: string;
  answer: LoginResponse;
  /** What the sign-in page is filled with next time. Missing when the agent doesn't want that. */
  fields?: LoginFields;
}
