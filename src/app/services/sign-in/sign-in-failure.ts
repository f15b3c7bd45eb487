/** The body of a 401: a wrong field, the wrong app, or a code that was sent by e-mail. */
export interface SignInErrors {
  account_name?: string;
  login?: string;
  incorrect_app?: boolean;

  otp_required?: boolean;
  receiver_email?: string;
  remaining_seconds_time_to_resend?: number;
  otp_token?: string;
  account_locale?: string;

  /** Only after a wrong code. */
  error?: string;
  disableInputs?: boolean;
  logout?: boolean;
}

export type SignInFailureReason =
  /** Nothing was sent. */
  | 'offline'
  /** No answer came. */
  | 'unreachable'
  /** The server said no. */
  | 'refused'
  /** The server's answer was no sign-in. */
  | 'unusable';

export class SignInFailure extends Error {
  constructor(
    readonly reason: SignInFailureReason,
    readonly errors: SignInErrors = {},
    readonly status?: number,
  ) {
    super(`Sign-in failed: ${reason}`);
    this.name = 'SignInFailure';
  }
}
