import { once } from 'node:events';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Answer, Api } from './api';
import type { RequestLog } from './control/request-log';
import type { Switch, Switches } from './control/switches';
import { type Body, readBody } from './http/body';
import { parseQuery } from './http/query';
import { sendJson } from './http/send';

interface Address {
  method: string;
  /** Relative to the API's address, without a slash at either end. */
  path: string;
  url: URL;
}

/** Answers requests to the API, or disturbs them as a test has asked. */
export class ApiEndpoint {
  constructor(
    private readonly api: Api,
    private readonly switches: Switches,
    private readonly log: RequestLog,
  ) {}

  async handle(request: IncomingMessage, response: ServerResponse, address: Address): Promise<void> {
    const { method, path } = address;
    const disturbance = this.switches.take(method, path);
    const body = await readUndisturbed(request, disturbance);
    this.record(request, address, body);
    if (!body || !(await this.switches.pause(disturbance?.delay))) return void request.destroy();

    const answer = disturbedAnswer(disturbance) ?? (await this.api.answer({ ...address, request, body }));
    if (disturbance?.overtaken && !(await this.switches.overtaken(disturbance)))
      return void request.destroy();
    send(response, answer, disturbance);
    this.switches.answered(method, path);
  }

  private record({ headers }: IncomingMessage, { method, path, url }: Address, body?: Body): void {
    this.log.add({
      method,
      path,
      query: parseQuery(url.searchParams),
      body: body?.fields,
      headers: headers as Record<string, string | undefined>,
      at: Date.now(),
    });
  }
}

/** Returns nothing when the connection is to be cut while the request is still coming. */
async function readUndisturbed(request: IncomingMessage, disturbance?: Switch): Promise<Body | undefined> {
  if (disturbance?.cut === 'before') return undefined;
  if (disturbance?.cut !== 'during') return readBody(request);
  await once(request, 'readable');
  return undefined;
}

function disturbedAnswer(disturbance?: Switch): Answer | undefined {
  const answer = disturbance?.answer;
  return answer && { status: answer.status ?? 200, body: answer.body ?? { status: 'refused' } };
}

function send(response: ServerResponse, { status, body }: Answer, disturbance?: Switch): void {
  if (disturbance?.cut === 'after') response.destroy();
  else sendJson(response, status, disturbance?.nonsense ?? JSON.stringify(body), disturbance?.cut === 'half');
}
