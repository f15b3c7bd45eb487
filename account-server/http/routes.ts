import type { Account } from '../state/account';
import type { Employee } from '../state/people';
import type { SentFile } from './body';
import type { Fields } from './values';

/** One request to the API, with everything that a handler may ask for. */
export interface Call {
  method: string;
  /** Relative to the API's address, without a slash at either end. */
  path: string;
  /** The parts of the path that have a name with ":" in the route. */
  params: Record<string, string>;
  query: Fields;
  body: Fields;
  files: Map<string, SentFile>;
  /** The address by which clients reach this server. */
  origin: string;
  account: Account;
  user: Employee;
}

export type Handler = (call: Call) => unknown;

/** Handlers by method and path, such as "GET issues/:issue/statuses". */
export type Routes = Record<string, Handler>;

interface Route {
  method: string;
  segments: string[];
  handler: Handler;
}

export interface FoundRoute {
  handler: Handler;
  params: Record<string, string>;
}

const isVariable = (segment: string): boolean => segment.startsWith(':');

/** Sorts fixed parts of a path before variable ones, so that the order of the routes doesn't matter. */
const precedence = ({ segments }: Route): string =>
  segments.map((segment) => (isVariable(segment) ? 1 : 0)).join('');

export class Router {
  private readonly routes: Route[];

  constructor(...groups: Routes[]) {
    this.routes = groups
      .flatMap((group) => Object.entries(group))
      .map(([name, handler]) => {
        const [method, path] = name.split(' ');
        return { method, segments: path.split('/'), handler };
      })
      .sort((a, b) => precedence(a).localeCompare(precedence(b)));
  }

  find(method: string, path: string): FoundRoute | undefined {
    const segments = path.split('/');
    const route = this.routes.find((candidate) => candidate.method === method && fits(candidate, segments));
    if (!route) return undefined;

    const params = route.segments.flatMap((name, i) =>
      isVariable(name) ? [[name.slice(1), decodeURIComponent(segments[i])]] : [],
    );
    return { handler: route.handler, params: Object.fromEntries(params) as Record<string, string> };
  }
}

function fits(route: Route, segments: string[]): boolean {
  return (
    route.segments.length === segments.length &&
    route.segments.every((name, i) => isVariable(name) || name === segments[i])
  );
}
