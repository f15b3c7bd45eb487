import { once } from 'node:events';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import { setTimeout as wait } from 'node:timers/promises';
import { type Answer, Api } from './api';
import { Control } from './control/control';
import { RequestLog } from './control/request-log';
import { type Switch, Switches } from './control/switches';
import { readBody } from './http/body';
import { Messages } from './messages';
import { Builds } from './page/builds';
import { openFile } from './page/open-files';
import { PageFiles } from './page/page-files';
import { Accounts } from './state/accounts';

export interface ServerOptions {
  /** A free one when absent. */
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

const CORS = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PATCH, DELETE',
  'Access-Control-Allow-Headers': '*, Authorization',
};

/** A demo account on one address: the app, its API and, for tests, the control over both. */
export class AccountServer {
  private readonly accounts = new Accounts();
  private readonly switches = new Switches();
  private readonly log = new RequestLog();
  private readonly messages = new Messages();
  private readonly api = new Api(this.accounts, this.log, (channel, message) =>
    this.messages.publish(channel, message),
  );
  private readonly control = new Control(this.switches, this.log, this.accounts);
  private readonly server: Server;
  private readonly sockets = new Set<Socket>();
  private readonly page?: PageFiles;
  private readonly builds?: Builds;

  private constructor({ page, environment = 'development', reloads = false }: ServerOptions) {
    if (page) this.page = new PageFiles(page, { environment, reloads });
    if (page && reloads) this.builds = new Builds(page);
    this.server = createServer((request, response) => void this.handle(request, response));
    this.messages.attach(this.server);
    this.server.on('connection', (socket) => this.sockets.add(socket));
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
    // Its own way of closing them leaves out the real-time connections.
    this.sockets.forEach((socket) => socket.destroy());
    await once(this.server, 'close');
  }

  private async handle(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const url = new URL(request.url ?? '/', `http://${request.headers.host}`);
    try {
      if (request.method === 'OPTIONS') response.writeHead(204, CORS).end();
      else if (url.pathname.startsWith(API)) await this.answerApi(request, response, url);
      else if (url.pathname.startsWith(CONTROL)) await this.answerControl(request, response, url);
      else await this.answerPage(response, url);
    } catch (error) {
      // Most often a client that went away while it was sending.
      if (!request.destroyed) console.error(error);
      response.destroy();
    }
  }

  private async answerApi(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    const method = request.method ?? 'GET';
    const path = url.pathname.slice(API.length).replace(/\/$/, '');
    const disturbance = this.switches.take(method, path) ?? { path };

    if (disturbance.delay) await wait(disturbance.delay);
    if (disturbance.cut === 'before') return void request.destroy();
    if (disturbance.cut === 'during') return void request.once('data', () => request.destroy());

    const body = await readBody(request);
    if (disturbance.nonsense !== undefined)
      return void response.writeHead(200, CORS).end(disturbance.nonsense);
    const { answer } = disturbance;
    const answered = answer
      ? { status: answer.status ?? 200, body: answer.body ?? { status: 'refused' } }
      : await this.api.answer({ method, path, url, headers: request.headers, body });
    if (disturbance.overtaken) await this.switches.overtaken(disturbance);
    send(response, answered, disturbance);
    this.switches.answered(method, path);
  }

  private async answerControl(request: IncomingMessage, response: ServerResponse, url: URL): Promise<void> {
    const path = url.pathname.slice(CONTROL.length);
    if (path === 'builds' && this.builds) return this.builds.tell(response);

    const body = this.control.handle(`${request.method} ${path}`, (await readBody(request)).fields);
    send(response, body === undefined ? { status: 404, body: {} } : { status: 200, body });
  }

  private async answerPage(response: ServerResponse, url: URL): Promise<void> {
    const isUploaded = url.pathname.startsWith(FILES);
    const file = isUploaded ? openFile(this.accounts, url.pathname) : await this.page?.read(url.pathname);
    if (!file) return void response.writeHead(404, CORS).end();

    const bytes = Buffer.from(file.bytes);
    response.writeHead(200, {
      ...CORS,
      'Content-Type': file.contentType,
      'Content-Length': bytes.length,
      'Cache-Control': 'no-cache',
      // What agents upload is never to run as a page of the app.
      ...(isUploaded && { 'Content-Security-Policy': "script-src 'none'" }),
    });
    response.end(bytes);
  }
}

function send(response: ServerResponse, { status, body }: Answer, { cut }: Partial<Switch> = {}): void {
  if (cut === 'after') return void response.destroy();

  const bytes = Buffer.from(JSON.stringify(body));
  response.writeHead(status, {
    ...CORS,
    'Content-Type': 'application/json',
    'Content-Length': bytes.length,
  });
  if (cut === 'half') response.write(bytes.subarray(0, bytes.length / 2), () => response.destroy());
  else response.end(bytes);
}
