import { createHash } from 'node:crypto';
import { Refusal } from '../http/refusal';
import { type Fields, text } from '../http/values';
import { currentUser } from '../present/people';
import { EMAIL_CODE, QR_TOKENS, REQUESTER_LOGIN } from '../seed/catalogue/access';
import type { Say, Text } from '../seed/text';
import type { Account } from '../state/account';
import type { Accounts } from '../state/accounts';
import type { Employee } from '../state/people';

/** What the requests of the sign-in page get, since nobody is signed in yet. */
export interface Visit {
  accounts: Accounts;
  body: Fields;
  /** Chooses texts by the language of the request, since the account is unknown. */
  say: Say;
}

const UNKNOWN_ACCOUNT: Text = ['Такого аккаунта нет', 'There is no such account'];
const WRONG_PASSWORD: Text = ['Неверный логин или пароль', 'Wrong username or password'];
const WRONG_CODE: Text = ['Неверный код', 'Wrong code'];
const TOO_MANY_CODES: Text = ['Слишком много попыток. Войдите снова.', 'Too many attempts. Sign in again.'];

const ATTEMPTS = 5;
const SECONDS_TO_RESEND = 30;

interface CodeExchange {
  account: Account;
  user: Employee;
  failures: number;
}

const refuse = (errors: Fields): Refusal => new Refusal(401, { errors });

/** Signs people in. A token is still valid after a restart of the server. */
export class SignIn {
  private readonly exchanges = new Map<string, CodeExchange>();

  readonly routes: Record<string, (visit: Visit) => unknown> = {
    'POST auth': (visit) => (visit.body['otp_token'] ? this.byCode(visit) : this.byPassword(visit)),
    'POST otp/sends': (visit) => this.resendCode(visit),
    'POST qr_auth': (visit) => this.byQrCode(visit),
  };

  /** The account and employee of a token. */
  visitor(accounts: Accounts, token: string): { account: Account; user: Employee } | undefined {
    const account = accounts.find(token.split('.')[0]);
    const user = account?.employees.rows.find((row) => row.login && tokenOf(account, row) === token);
    return account && user && { account, user };
  }

  private byPassword({ accounts, body, say }: Visit): unknown {
    const account = body['parked_domain'] ? accounts.main : accounts.find(text(body['account_name']));
    if (!account) throw refuse({ account_name: say(UNKNOWN_ACCOUNT) });

    const login = text(body['login']).trim().toLowerCase();
    if (login === REQUESTER_LOGIN) throw refuse({ incorrect_app: true });
    const user = account.employees.rows.find(
      (row) => row.login === login && row.password === body['password'],
    );
    if (!user) throw refuse({ login: account.say(WRONG_PASSWORD) });
    if (user.needsCode) throw refuse(this.startExchange(account, user));
    return answer(account, user);
  }

  private startExchange(account: Account, user: Employee): Fields {
    const token = `code-${this.exchanges.size + 1}`;
    this.exchanges.set(token, { account, user, failures: 0 });
    return {
      otp_required: true,
      receiver_email: user.email,
      remaining_seconds_time_to_resend: SECONDS_TO_RESEND,
      otp_token: token,
      account_locale: account.language,
    };
  }

  private byCode({ body, say }: Visit): unknown {
    const exchange = this.exchanges.get(text(body['otp_token']));
    if (!exchange) throw refuse({ error: say(TOO_MANY_CODES), logout: true });
    const { account, user } = exchange;
    if (body['otp_attempt'] === EMAIL_CODE) return answer(account, user);

    if (++exchange.failures < ATTEMPTS) throw refuse({ error: account.say(WRONG_CODE) });
    this.exchanges.delete(text(body['otp_token']));
    throw refuse({ error: account.say(TOO_MANY_CODES), disableInputs: true, logout: true });
  }

  private resendCode({ body, say }: Visit): unknown {
    const exchange = this.exchanges.get(text(body['otp_token']));
    if (!exchange) return { logout: true, error: say(TOO_MANY_CODES) };
    return { email: exchange.user.email, remainingSecondsTimeToResend: SECONDS_TO_RESEND };
  }

  private byQrCode({ accounts, body }: Visit): unknown {
    if (body['qr_token'] === QR_TOKENS.expired) throw new Refusal(410);
    if (body['qr_token'] !== QR_TOKENS.valid) throw new Refusal(422);
    const account = accounts.main;
    return answer(account, account.employees.rows[0]);
  }
}

const answer = (account: Account, user: Employee): unknown => ({
  id_token: tokenOf(account, user),
  user: currentUser(account, user),
});

function tokenOf(account: Account, { login, password }: Employee): string {
  const digest = createHash('sha256').update(`${account.name}\n${login}\n${password}`).digest('hex');
  return `${account.name}.${digest}`;
}
