import type { LoginFields, LoginResponse } from '@app/models/current-user';

/** A good answer with the server that gave it: what follows goes to that server and to no other. */
export interface SignIn {
  domainUrl: string;
  envDomain?: string;
  answer: LoginResponse;
  /** What the sign-in page shows the next time; nothing when the agent doesn't want to be remembered. */
  fields?: LoginFields;
}
