/* Loaded as one piece: whoever can sign in must be able to sign out, also when nothing more can be loaded. */
export { AuthorizedStartSequence } from './authorized-start.sequence';
export { SignInSequence } from './sign-in.sequence';
export { SignOutSequence } from './sign-out.sequence';
