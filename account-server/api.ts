import type { IncomingMessage } from 'node:http';
import type { RequestLog } from './control/request-log';
import type { Body } from './http/body';
import { parseQuery } from './http/query';
import { notFound, Refusal } from './http/refusal';
import { type Call, Router } from './http/routes';
import { issueRoutes } from './resources/issues';
import { SignIn } from './resources/sign-in';
import { userRoutes } from './resources/users';
import { sayIn } from './seed/text';
import type { Account } from './state/account';

export interface Answer {
  status: number;
  body: unknown;
}

/** A request to the API, read but not yet carried out. */
export interface ApiRequest {
  method: string;
  /** Below the API's base, without a slash at either end. */
  path: string;
  url: URL;
  headers: IncomingMessage['headers'];
  body: Body;
}

/** The mobile API of the accounts. */
export class Api {
  private readonly signIn = new SignIn();
  private readonly router = new Router(userRoutes, issueRoutes);

  constructor(
    private readonly accounts: Map<string, Account>,
    private readonly log: RequestLog,
  ) {}

  async answer(request: ApiRequest): Promise<Answer> {
    this.record(request);
    try {
      return { status: 200, body: await this.work(request) };
    } catch (error) {
      if (error instanceof Refusal) return { status: error.status, body: error.body };
      console.error(`${request.method} ${request.path}`, error);
      return { status: 500, body: { error: String(error) } };
    }
  }

  private record({ method, path, url, headers, body }: ApiRequest): void {
    this.log.add({
      method,
      path,
      query: parseQuery(url.searchParams),
      body: body.fields,
      headers: headers as Call['headers'],
      at: Date.now(),
    });
  }

  private work({ method, path, url, headers, body }: ApiRequest): unknown {
    const signIn = this.signIn.routes[`${method} ${path}`] as SignIn['routes'][string] | undefined;
    if (signIn) {
      const say = sayIn(headers['accept-language']?.startsWith('ru') ? 'ru' : 'en');
      return signIn({ accounts: this.accounts, body: body.fields, say });
    }

    const found = this.router.find(method, path);
    if (!found) throw notFound();
    return found.handler({
      method,
      path,
      params: found.params,
      query: parseQuery(url.searchParams),
      body: body.fields,
      files: body.files,
      headers: headers as Call['headers'],
      origin: url.origin,
      ...this.visitor(headers.authorization ?? ''),
    });
  }

  private visitor(authorization: string): Pick<Call, 'account' | 'user'> {
    const token = authorization.replace(/^Bearer /, '');
    for (const account of this.accounts.values()) {
      const user = this.signIn.userWith(account, token);
      if (user) return { account, user };
    }
    throw new Refusal(401, { errors: {} });
  }
}
