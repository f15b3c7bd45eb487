import { createHash } from 'node:crypto';
import { once } from 'node:events';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import { Api } from './api';
import { ApiEndpoint } from './api-endpoint';
import { Control } from './control/control';
import { RequestLog } from './control/request-log';
import { Switches } from './control/switches';
import { readBody } from './http/body';
import { CORS, sendJson } from './http/send';
import { Messages } from './messages';
import { Builds } from './page/builds';
import { openFile } from './page/open-files';
import { PageFiles } from './page/page-files';
import { Accounts } from './state/accounts';

export interface ServerOptions {
  /** Without it a free port is used. */
  port?: number;
  /** The folder of the built app. */
  page?: string;
  /** The name of the build that the app believes to be. */
  environment?: string;
  /** Whether open pages load again after each build. */
  reloads?: boolean;
}

const API = '/mobile/';
const CONTROL = '/control/';
const FILES = '/files/';
/** A build gives these another name whenever they change. The name of the main script can stay. */
const UNCHANGING = /^\/(media\/.+|(?!main-)[^/]+)-[\w-]{8}\.\w+$/;

/** A demo account on one address: the app, its API and, for tests, the control over both. */
export class AccountServer {
  private readonly accounts = new Accounts();
  private readonly switches = new Switches();
  private readonly log = new RequestLog();
  private readonly messages = new Messages(this.switches);
  private readonly api = new Api(this.accounts, (channel, message) =>
    this.messages.publish(channel, message),
  );
  private readonly endpoint = new ApiEndpoint(this.api, this.switches, this.log);
  private readonly control = new Control(this.switches, this.log, this.accounts);
  private readonly server: Server;
  private readonly sockets = new Set<Socket>();
  private readonly page?: PageFiles;
  private readonly builds?: Builds;

  private constructor({ page, environment = 'development', reloads = false }: ServerOptions) {
    if (page) this.page = new PageFiles(page, { environment, reloads });
    if (page && reloads) this.builds = new Builds(page);
    this.server = createServer((request, response) => void this.handle(request, response));
    // Otherwise a client could use a connection at the moment in which the server closes it.
    this.server.keepAliveTimeout = 0;
    this.messages.attach(this.server);
    this.server.on('connection', (socket) => {
      this.sockets.add(socket);
      socket.on('close', () => this.sockets.delete(socket));
    });
  }

  static async start(options: ServerOptions = {}): Promise<AccountServer> {
    const started = new AccountServer(options);
    started.server.listen(options.port ?? 0);
    await once(started.server, 'listening');
    return started;
  }

  get address(): string {
    return `http://localhost:${(this.server.address() as AddressInfo).port}`;
  }

  async stop(): Promise<void> {
    this.server.close();
    // The server itself doesn't close the real-time connections.
    this.sockets.forEach((socket) => socket.destroy());
    await once(this.server, 'close');
  }

  private async handle(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const url = new URL(request.url ?? '/', `http://${request.headers.host}`);
    try {
      if (request.method === 'OPTIONS') response.writeHead(204, CORS).end();
      else if (url.pathname.startsWith(API)) await this.answerApi(request, response, url);
      else if (url.pathname.startsWith(CONTROL)) await this.answerControl(request, response, url);
      else await this.answerPage(request, response, url);
    } catch (error) {
      // Usually the client has gone while it was still sending.
      if (!request.destroyed) console.error(error);
      response.destroy();
    }
  }

  private answerApi(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    const path = url.pathname.slice(API.length).replace(/\/$/, '');
    return this.endpoint.handle(request, response, { method: request.method ?? 'GET', path, url });
  }

  private async answerControl(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    const path = url.pathname.slice(CONTROL.length);
    if (path === 'builds' && this.builds) return this.builds.tell(response);

    const body = this.control.handle(`${request.method} ${path}`, (await readBody(request)).fields);
    sendJson(response, body === undefined ? 404 : 200, JSON.stringify(body ?? {}));
  }

  private async answerPage(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    const isUploaded = url.pathname.startsWith(FILES);
    const file = isUploaded ? openFile(this.accounts, url.pathname) : await this.page?.read(url.pathname);
    if (!file) return void response.writeHead(404, CORS).end();

    const bytes = Buffer.from(file.bytes);
    const ETag = `"${createHash('sha1').update(bytes).digest('base64url')}"`;
    const isKnown = request.headers['if-none-match'] === ETag;
    if (isKnown) return void response.writeHead(304, { ...CORS, ETag }).end();

    response.writeHead(200, {
      ...CORS,
      ETag,
      'Content-Type': file.contentType,
      'Content-Length': bytes.length,
      'Cache-Control': UNCHANGING.test(url.pathname) ? 'max-age=31536000, immutable' : 'no-cache',
      // Scripts in uploaded files must never run as part of the app.
      ...(isUploaded && { 'Content-Security-Policy': "script-src 'none'" }),
    });
    response.end(bytes);
  }
}
