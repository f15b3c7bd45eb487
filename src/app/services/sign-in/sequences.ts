/* All sequences load as one script, so that an agent who could sign in can also sign out without a network. */
export { AuthorizedStartSequence } from './authorized-start.sequence';
export { SignInSequence } from './sign-in.sequence';
export { SignOutSequence } from './sign-out.sequence';
