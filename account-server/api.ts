import type { IncomingMessage } from 'node:http';
import type { Body } from './http/body';
import { parseQuery } from './http/query';
import { notFound, Refusal } from './http/refusal';
import { type Call, Router, type Routes } from './http/routes';
import { agreementRoutes } from './resources/agreements';
import { aimRoutes } from './resources/aims';
import { attachmentRoutes } from './resources/attachments';
import { checkListRoutes } from './resources/check-lists';
import { clientRoutes } from './resources/clients';
import { collectionRoutes } from './resources/collections';
import { directoryRoutes } from './resources/directories';
import { documentRoutes } from './resources/documents';
import { equipmentRoutes } from './resources/equipment';
import { fastFilterRoutes } from './resources/fast-filters';
import { historyRoutes } from './resources/history';
import { issueChangeRoutes } from './resources/issue-changes';
import { issueOf, issueRoutes } from './resources/issues';
import { knowledgeBaseRoutes } from './resources/knowledge-base';
import { newIssueRoutes } from './resources/new-issues';
import { notificationRoutes } from './resources/notifications';
import { partnershipRoutes } from './resources/partnerships';
import { printedFormRoutes, type Publish } from './resources/printed-forms';
import { serviceRoutes } from './resources/services';
import { SignIn } from './resources/sign-in';
import { statusRoutes } from './resources/statuses';
import { structurePlanRoutes } from './resources/structure-plans';
import { timeEntryRoutes } from './resources/time-entries';
import { uploadRoutes } from './resources/uploads';
import { userRoutes } from './resources/users';
import { warehouseRoutes } from './resources/warehouses';
import { sayIn } from './seed/text';
import type { Accounts } from './state/accounts';

export interface Answer {
  status: number;
  body: unknown;
}

/** A request to the API that was read but not yet handled. */
export interface ApiRequest {
  method: string;
  /** Relative to the API's address, without a slash at either end. */
  path: string;
  url: URL;
  request: IncomingMessage;
  body: Body;
}

const ROUTES: readonly Routes[] = [
  userRoutes,
  issueRoutes,
  issueChangeRoutes,
  newIssueRoutes,
  statusRoutes,
  checkListRoutes,
  historyRoutes,
  timeEntryRoutes,
  serviceRoutes,
  uploadRoutes,
  attachmentRoutes('issues/:issue', 'Issue', issueOf),
  partnershipRoutes,
  notificationRoutes,
  clientRoutes,
  aimRoutes,
  agreementRoutes,
  equipmentRoutes,
  structurePlanRoutes,
  warehouseRoutes,
  documentRoutes,
  knowledgeBaseRoutes,
  directoryRoutes,
  collectionRoutes,
  fastFilterRoutes,
];

/** The mobile API of the accounts. */
export class Api {
  private readonly signIn = new SignIn();
  private readonly router: Router;

  constructor(
    private readonly accounts: Accounts,
    publish: Publish,
  ) {
    this.router = new Router(...ROUTES, printedFormRoutes(publish));
  }

  async answer(request: ApiRequest): Promise<Answer> {
    try {
      return { status: 200, body: await this.work(request) };
    } catch (error) {
      if (error instanceof Refusal) return { status: error.status, body: error.body };
      console.error(`${request.method} ${request.path}`, error);
      return { status: 500, body: { error: String(error) } };
    }
  }

  private work({ method, path, url, request: { headers }, body }: ApiRequest): unknown {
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
      origin: url.origin,
      ...this.visitor(headers.authorization ?? ''),
    });
  }

  private visitor(authorization: string): Pick<Call, 'account' | 'user'> {
    const visitor = this.signIn.visitor(this.accounts, authorization.replace(/^Bearer /, ''));
    if (visitor) return visitor;
    throw new Refusal(401, { errors: {} });
  }
}
